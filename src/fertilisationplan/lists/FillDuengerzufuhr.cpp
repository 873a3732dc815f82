#include "fertilisationplan/lists/FillDuengerzufuhr.h"

#include "fertilisationplan/lists/clsDPDuengerzufuhr.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// n5 tells the kind of a row: a supply of manure (4), of a digestion product (5) or of mineral fertiliser (6)
// to a parcel crop, or a crop that receives nothing (0). Any other line of the plan that has a quantity
// stands with its own area, without name and contents.
bool FillDuengerzufuhr(const std::string& Betriebsjahr, Byte SollIst, Byte AuswahlParzellen) {
  return fillReport([&](ScratchTable& report) {
    clsDPDuengerzufuhr supplies(openFarm(Betriebsjahr, SollIst));
    supplies.AuswahlParzellen(AuswahlParzellen);
    report.copy(supplies.CloneRS(), {{"ID", "ParzellenID"},
                                     {"s1", "ParzellenKulturID"},
                                     {"s2", "Parzellenbezeichnung"},
                                     {"s3", "Kulturbezeichnung"},
                                     {"s5", "Duengerbezeichnung"},
                                     {"s6", "DuengerEinheit"},
                                     {"s9", "Beratername"},
                                     {"n2", "DuengereinschraenkungCode"},
                                     {"n3", "Kulturtyp"},
                                     {"n5", "BereichsID"},
                                     {"sgl1", "Parzellenflaeche"},
                                     {"sgl2", "Kulturflaeche"},
                                     {"sgl4", "NverfGehalt"},
                                     {"sgl5", "P2O5Gehalt"},
                                     {"sgl6", "K2OGehalt"},
                                     {"sgl7", "MgGehalt"},
                                     {"sgl8", "CaGehalt"},
                                     {"dbl1", "Menge_ha"},
                                     {"dbl2", "Menge_Parzelle"}});
  });
}

}  // namespace vmreport
