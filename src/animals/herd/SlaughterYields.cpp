/*
 * Finds an animal's yield in two steps: clsTierBerechnung tells its sub-category, and the code
 * table that sub-category's yield. The constructor fixes the period to a single day, while the age
 * is reckoned for the day passed with each call.
 */
#include "animals/herd/SlaughterYields.h"

namespace vmreport {

SlaughterYields::SlaughterYields(const Farm& farm, Date day) : codes_(inYear(farm, yearOf(day))) {
  classes_.VelmoraDB(farm.database);
  classes_.Sprache(farm.language);
  classes_.PeriodeBeginn(day);
  classes_.PeriodeEnde(day);
  classes_.Berechnungsjahr(gBetriebsjahr);
}

double SlaughterYields::of(const Recordset& animal, Date day) {
  if (!animal.has("Geburtsdatum")) return 0;
  const std::int32_t subcategory = classes_.GetUnterkategorie905(
      animal.text("TierID"), animal.whole("Tierkategorie"), animal.whole("Geschlecht"),
      daysBetween(animal.date("Geburtsdatum"), day), 0);
  return codes_.value(Codefamilie::Unterkategorien, subcategory, clsvmEigenschaft::Wert2);
}

}  // namespace vmreport
