#include "fieldregister/checks/FillOELNoeklAusgleich.h"

#include "frame/ScratchTable.h"
#include "land/clsSROekoflaechen.h"

namespace vmreport {

// Two kinds of rows, told apart by n2: the areas (1), then the trees (2), one for each record on a parcel.
// Every row repeats the totals of the farm, so that the template can print them from any.
bool FillOELNoeklAusgleich(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsSROekoflaechen areas(openFarm(Betriebsjahr, SollIst));
    areas.BerechnenOekoAusgleich();

    report.everyRow({{"sgl7", areas.FeldinklGruenlandFlaechen()},
                     {"sgl8", areas.FlaecheohneBaeume()},
                     {"sgl9", areas.FlaechenurBaeume()},
                     {"sgl10", areas.VerlangteFeldinklGruenlandFlaechen()},
                     {"sgl11", areas.VerlangteSKFlaechen()},
                     {"dbl1", areas.VerlangteOekoflaeche()},
                     {"dbl2", areas.VerlangteAnteilOekoflaeche()},
                     {"dbl3", areas.AnrechenbareBaumflaeche()},
                     {"dbl4", areas.AnrechenbareOekoflaeche()},
                     {"dbl5", areas.AnrechenbareAnteilOekoflaeche()}});
    report.copy(areas.CloneRS(), {{"s1", "Parzellenname"},
                                  {"s2", "Oekoname"},
                                  {"s3", "OekoflaechentypBezeichnung"},
                                  {"s4", "Kleiner20Aren"},
                                  {"n1", "OekoflaechenTyp"},
                                  {"n2", "BaeumevorhandenCode"},
                                  {"sgl1", "Parzellenflaeche"},
                                  {"sgl2", "Oekoflaeche"},
                                  {"sgl3", "Anzahlbaeume"},
                                  {"sgl4", "FlaechenSubtotal"},
                                  {"sgl5", "LNFlaechen"},
                                  {"sgl6", "SKFlaechen"}});
  });
}

}  // namespace vmreport
