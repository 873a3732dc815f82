/*
 * Sets the period and debug switch first, then calculates and puts out the results as
 * "Herdenbilanz", all inside one trap.
 */
#include "animals/herd/BerechnenHerdenbilanz.h"

#include "animals/herd/DebugSwitch.h"
#include "animals/herd/clsTierBerechnung.h"

namespace vmreport {

bool BerechnenHerdenbilanz(Date dBegin, Date dEnd, bool bGruppenresultate) {
  return trap([&] {
    clsTierBerechnung calculation(openFarm());
    calculation.PeriodeBeginn(dBegin);
    calculation.PeriodeEnde(dEnd);
    // A trap of its own keeps an error in reading the switch from ending the calculation.
    calculation.DebugSchalter(trap(isDebugSwitchOn));
    calculation.Berechnen();
    calculation.Resultate2vmDummy("Herdenbilanz", bGruppenresultate);
    return true;
  });
}

}  // namespace vmreport
