#pragma once

#include "animals/herd/clsTierBerechnung.h"
#include "refdata/CodeTable.h"

namespace vmreport {

/// What single animals weigh slaughtered, in percent of their live weight. They yield as their sub-category
/// does, which goes by their age.
class SlaughterYields {
 public:
  /// Sub-categories are those of the day and yields those of its year.
  SlaughterYields(const Farm& farm, Date day);

  /// Of the animal at its age on a day: a row with TierID, Tierkategorie, Geschlecht and Geburtsdatum. 0 when
  /// it is unknown.
  double of(const Recordset& animal, Date day);

 private:
  CodeTable codes_;
  clsTierBerechnung classes_;
};

}  // namespace vmreport
