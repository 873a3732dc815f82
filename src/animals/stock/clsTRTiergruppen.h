#pragma once

#include <optional>

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The two lists of the animals that are recorded in groups. A group is listed when it has animals, also ones
/// that are away, or has moved in the period. After an error there is no list.
class clsTRTiergruppen : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// Each group's balance before the period: a row for its own animals and one for those of other owners,
  /// as far as it ever had any. A former category has them only while it has animals.
  std::optional<Recordset> CloneRSTiergruppenErfassungslisten() const { return list(false); }
  /// The same rows, and after those of a group its movements in the period.
  std::optional<Recordset> CloneRSTiergruppenKontrollisten() const { return list(true); }

 private:
  class Writer;
  std::optional<Recordset> list(bool withMovements) const;
};

}  // namespace vmreport
