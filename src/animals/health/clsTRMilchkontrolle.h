#pragma once

#include <map>

#include "animals/health/MilkRecording.h"

namespace vmreport {

class clsvmTier;

/// Sums the milk weighings up to the yields of lactations. The sums cover the chosen weighings only: for the
/// herd on one day that is one interval of each cow.
class clsTRMilchkontrolle : public MilkRecording {
 public:
  using MilkRecording::MilkRecording;

  /// One row for each lactation with a weighing, by cow and date, and one more for a cow that has calved
  /// since her last weighing. A lactation whose calving is not recorded has no yields.
  Recordset CloneRS();

  /// The milk of the lactations, each as far as the chosen weighings reach.
  struct Life {
    /// 0 without such a lactation or without a birth date.
    double perDay() const { return divideOrZero(milk, daysOfLife); }

    double milk = 0;
    std::int32_t daysOfLife = 0;
    std::int32_t calvingInterval = 0;  ///< the mean, in days; only of one cow
  };
  // After CloneRS: that of all cows together, and that of one among its rows.
  double Lebensleistung() const { return ofAll_.milk; }
  double MilchleistungProLebenstag() const { return ofAll_.perDay(); }
  const Life& lifeOf(const std::string& cow) const { return byCow_.at(cow); }

 private:
  void Berechnen(Recordset& result);
  Date lastDayOfLife(const std::string& cow) const;
  void addLactation(Recordset& result, Recordset& weighings, Date born, Date lastDay);
  void addFreshLactation(Recordset& result, const Recordset& lastWeighing, const clsvmTier& animals) const;

  Life ofAll_;
  std::map<std::string, Life> byCow_;
};

}  // namespace vmreport
