#pragma once

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The fertility balance: how the matings of a period spread over the classes of rest period, service period,
/// lactation and calving season, and the totals of the herd.
class clsTRFruchtbarkeitsB : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// A row for each class (s1, s2) of each block (ID); a block to which no mating belongs has no rows. The
  /// matings themselves are left in the scratch table "dummy".
  Recordset CloneRS();

  // The totals of the last CloneRS().

  /// The dams that had a live calf before one of their matings.
  std::int32_t AnzahlTiere() const { return totals_.dams; }
  /// The mean over those of them whose age at first calving is known; 0 without any.
  double DurchschnittErstkalbealterMonate() const { return totals_.firstCalvingAge; }
  std::int32_t SummeAnzahlRastzeiten() const { return totals_.rest.number; }
  std::int32_t SummeTageRastzeiten() const { return totals_.rest.days; }
  std::int32_t DurchschnittTageRastzeiten() const { return totals_.rest.meanDays(); }
  std::int32_t SummeAnzahlServiceperioden() const { return totals_.service.number; }
  std::int32_t SummeTageServiceperioden() const { return totals_.service.days; }
  std::int32_t DurchschnittTageServiceperioden() const { return totals_.service.meanDays(); }
  /// The calvings that a mating of the period followed.
  std::int32_t SummeAnzahlAbkalbungen() const { return totals_.calvings; }

 private:
  class Blocks;
  struct Periods {
    std::int32_t number = 0, days = 0;
    std::int32_t meanDays() const { return toLong(divideOrZero(days, number)); }
  };
  struct Totals {
    std::int32_t dams = 0, calvings = 0;
    double firstCalvingAge = 0;
    Periods rest, service;
  };

  Recordset matings() const;
  std::int32_t definitiveExits() const;
  void countCows(Recordset& matings);

  Totals totals_;
};

}  // namespace vmreport
