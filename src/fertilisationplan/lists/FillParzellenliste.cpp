#include "fertilisationplan/lists/FillParzellenliste.h"

#include "fertilisationplan/lists/clsDPParzellen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a crop on a parcel. Every row repeats the farm's agricultural area and its adviser.
bool FillParzellenliste(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsDPParzellen parcels(openFarm(Betriebsjahr, SollIst));
    report.copy(parcels.CloneRS(), {{"s1", "ParzellenName"},
                                    {"s2", "KulturName"},
                                    {"s3", "ParzellenID"},
                                    {"s4", "NotLN_Code"},
                                    {"s5", "KulturTyp"},
                                    {"s6", "Beratername"},
                                    {"n1", "KulturNr"},
                                    {"sgl1", "Kulturflaeche"},
                                    {"sgl2", "KulturErtrag"},
                                    {"sgl3", "LN"},
                                    {"sgl4", "Parzellenflaeche"}});
  });
}

}  // namespace vmreport
