#pragma once

#include <optional>

#include "nutrientbalance/livestock/clsSBMilchkuh.h"

namespace vmreport {

/// What one animal or place excretes in a year on this farm: the norm, corrected for the cows' yield, the
/// pigs' feed and the potassium in the roughage. The farm record is read once, when the object is made.
class AnimalExcretion {
 public:
  explicit AnimalExcretion(const Farm&);

  struct Amount {
    double kilograms = 0;
    std::optional<double> potassiumFactor;  ///< only for the potash of animals that eat roughage
  };
  /// 0 without a norm. A feed balance of the category is shared among its average stock.
  Amount of(std::int32_t nutrient, std::int32_t category, double stock) const;

  /// Roughage that is poor in potassium leaves less of it in the manure. Other animals have no such factor.
  std::optional<double> potassiumFactor(std::int32_t category) const;

 private:
  double ofPigs(const Value& norm, std::int32_t nutrient, std::int32_t category, double stock) const;

  Farm farm_;
  clsSBMilchkuh cows_;
  double potassiumInRoughage_;
};

}  // namespace vmreport
