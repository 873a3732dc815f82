#include "fieldregister/rotation/FillFruchtfolgerapport.h"

#include "fieldregister/rotation/clsSRFFRapport.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a piece of a parcel (s1, sgl1) with the main crops that followed each other on it in up to
// seven years (n1 to n7), by name (s2 to s8) and area (sgl2 to sgl8).
bool FillFruchtfolgerapport(const std::string& AuswahlJahre, const std::string& AuswahlParzellen,
                            Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsSRFFRapport table(openFarm(gBetriebsjahr, SollIst));
    table.AuswahlJahre(AuswahlJahre);
    table.AuswahlParzellen(AuswahlParzellen);
    report.copy(
        table.CloneRS(),
        {{"s1", "ParzellenName"},         {"s2", "HauptkulturName1"},      {"s3", "HauptkulturName2"},
         {"s4", "HauptkulturName3"},      {"s5", "HauptkulturName4"},      {"s6", "HauptkulturName5"},
         {"s7", "HauptkulturName6"},      {"s8", "HauptkulturName7"},      {"n1", "FruchtfolgeJahr1"},
         {"n2", "FruchtfolgeJahr2"},      {"n3", "FruchtfolgeJahr3"},      {"n4", "FruchtfolgeJahr4"},
         {"n5", "FruchtfolgeJahr5"},      {"n6", "FruchtfolgeJahr6"},      {"n7", "FruchtfolgeJahr7"},
         {"sgl1", "ParzellenFlaeche"},    {"sgl2", "HauptkulturFlaeche1"}, {"sgl3", "HauptkulturFlaeche2"},
         {"sgl4", "HauptkulturFlaeche3"}, {"sgl5", "HauptkulturFlaeche4"}, {"sgl6", "HauptkulturFlaeche5"},
         {"sgl7", "HauptkulturFlaeche6"}, {"sgl8", "HauptkulturFlaeche7"}});
  });
}

}  // namespace vmreport
