#pragma once

#include <functional>

#include "animals/health/MilkRecording.h"
#include "animals/records/clsvmTier.h"

namespace vmreport {

/// Places each milk weighing in its lactation: the days that it stands for, the means over those days, and
/// the days still missing to day 100, 200 and 305 and to the end of the lactation.
class clsTRMilchkontrolleSub : public MilkRecording {
 public:
  using MilkRecording::MilkRecording;

  /// One row for each weighing, by cow and date; without categories only of cows that have ever calved here.
  /// What counts from the calving is Null when none is recorded before the weighing.
  Recordset CloneRS() const;
  /// The same rows one cow at a time, so that those of a large herd are never all held, with a reader that
  /// knows her already. An error is left to the caller's trap.
  void forEachCow(const std::function<void(Recordset& weighings, const clsvmTier& animals)>& take) const;
};

}  // namespace vmreport
