#include "fertilisationplan/lists/FillKulturenliste.h"

#include "fertilisationplan/lists/clsDPKulturen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a crop on a parcel, with the totals of that crop in sgl4 to sgl6. Every row repeats the
// farm's areas and its adviser.
bool FillKulturenliste(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsDPKulturen crops(openFarm(Betriebsjahr, SollIst));
    report.copy(crops.CloneRS(), {{"s1", "ParzellenName"},
                                  {"s2", "KulturName"},
                                  {"s3", "ParzellenID"},
                                  {"s4", "NotDF_LN_Code"},
                                  {"s5", "KulturTyp"},
                                  {"s6", "Beratername"},
                                  {"s7", "KulturSorte"},
                                  {"n1", "KulturNr"},
                                  {"sgl1", "Kulturflaeche"},
                                  {"sgl2", "KulturErtrag"},
                                  {"sgl3", "LN"},
                                  {"sgl4", "GewichteteErtragKultur"},
                                  {"sgl5", "GesamtflaecheKultur"},
                                  {"sgl6", "ProzentAckerflaeche"},
                                  {"sgl7", "Ackerflaeche"},
                                  {"sgl8", "DuengbareFlaeche"},
                                  {"sgl9", "ProzentDuengbareFlaeche"}});
  });
}

}  // namespace vmreport
