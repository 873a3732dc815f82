/*
 * Lists the fertilisers of a year in the report's scratch table beside the need of the crops, both
 * taken from clsSRDuengeMassnahmen. Berechnen must run first, because the getters and CloneRS only
 * hand out what it stored.
 */
#include "fieldregister/usage/FillDuengerrapport.h"

#include "fieldregister/usage/FertiliserMapping.h"
#include "fieldregister/usage/clsSRDuengeMassnahmen.h"

namespace vmreport {

// One row for each fertiliser. Every row repeats the cost of all, what the crops need and what is left of
// that.
bool FillDuengerrapport(const std::string& Betriebsjahr) {
  return fillReport([&](ScratchTable& report) {
    clsSRDuengeMassnahmen fertilisers(openFarm(Betriebsjahr, actualVariant));
    fertilisers.Berechnen();

    // When the nutrient balance fails, these are all 0, the cost in dbl6 included, since Berechnen
    // then leaves the totals of this new object as they began.
    report.everyRow({{"dbl6", fertilisers.Gesamtkosten()},
                     {"dbl7", fertilisers.NverfSBDuengerZufuhr()},
                     {"dbl8", fertilisers.P2O5SBDuengerZufuhr()},
                     {"dbl9", fertilisers.K2OSBDuengerZufuhr()},
                     {"dbl10", fertilisers.MgSBDuengerZufuhr()},
                     {"dbl11", fertilisers.NverfRestbedarf()},
                     {"dbl12", fertilisers.P2O5Restbedarf()},
                     {"dbl13", fertilisers.K2ORestbedarf()},
                     {"dbl14", fertilisers.MgRestbedarf()}});
    report.copy(fertilisers.CloneRS(), fertiliserMapping(fertilisers.totals(), {{"s1", "Produktionsmittel"},
                                                                                {"s2", "Mengeneinheit"},
                                                                                {"s5", "ProduktID"}}));
  });
}

}  // namespace vmreport
