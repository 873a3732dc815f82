#pragma once

#include "animals/health/MilkRecording.h"

namespace vmreport {

/// Sums the milk weighings up to the yields of lactations. The sums cover the chosen weighings only: for the
/// herd on one day that is one interval of each cow.
class clsTRMilchkontrolle : public MilkRecording {
 public:
  using MilkRecording::MilkRecording;

  /// One row for each lactation with a weighing, by cow and date, and one more for a cow that has calved
  /// since her last weighing. A lactation whose calving is not recorded has no yields.
  Recordset CloneRS();

  /// After CloneRS: the milk of all lactations whose last weighing was among the chosen ones.
  double Lebensleistung() const { return lifeYield_; }
  /// 0 without such a lactation or without a birth date.
  double MilchleistungProLebenstag() const { return divideOrZero(lifeYield_, daysOfLife_); }

 private:
  void Berechnen(Recordset& result);
  void addLactation(Recordset& result, Recordset& weighings, Date born);
  void addFreshLactation(Recordset& result, const Recordset& lastWeighing) const;

  double lifeYield_ = 0;
  std::int32_t daysOfLife_ = 0;
};

}  // namespace vmreport
