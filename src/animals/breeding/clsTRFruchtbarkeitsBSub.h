#pragma once

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The fertility figures of each mating in a period, for the females of the chosen categories that are old
/// enough for breeding at its end and not archived.
class clsTRFruchtbarkeitsBSub : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// By dam and date, each mating once: under the dam's latest category among the chosen. What never happened
  /// is day 0, and the days since then are 0.
  Recordset CloneRSFruchtbarkeit() const;

 private:
  class Writer;
};

}  // namespace vmreport
