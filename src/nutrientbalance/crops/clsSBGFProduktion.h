#pragma once

#include "nutrientbalance/crops/RoughageBalance.h"

namespace vmreport {

/// The roughage balance of the nutrient balance, which tells the nutrient-poor roughage from the rest.
class clsSBGFProduktion : public RoughageBalance {
 public:
  explicit clsSBGFProduktion(Farm farm = {}) : RoughageBalance(std::move(farm)) {}

  void Berechnen();

  double GesamtTSWegfuhr() const { return published("GFWegfuhr", sold_.all); }
  double GesamtTSZufuhr() const { return published("GFZufuhr", bought_.all); }
  double GesamtTSausserhalbFF() const { return published("GFausserhalbFF", fromArableLand_.all); }
  double GesamtTSWegfuhrNaehrstoffarm() const { return sold_.nutrientPoor; }
  double GesamtTSZufuhrNaehrstoffarm() const { return bought_.nutrientPoor; }

 private:
  struct DryMatter {
    double all = 0, nutrientPoor = 0;
  };
  DryMatter sold_, bought_, fromArableLand_;
};

}  // namespace vmreport
