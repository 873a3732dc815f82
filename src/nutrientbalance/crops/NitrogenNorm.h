#pragma once

#include <cstdint>

namespace vmreport {

/// Whether a yield is 80 % of the standard at most, both taken as whole numbers.
bool isPoorYield(double yield, double standardYield);

/// The nitrogen that an arable crop needs per hectare, and how it follows the yield.
struct NitrogenNorm {
  std::int32_t highestYield;  ///< more earns no more nitrogen
  double standardYield;
  float atStandardYield;
  float perDecitonne;  ///< 0 counts as 1

  /// What a yield adds to the norm, or takes from it.
  double step(double yield) const;
  /// For a farmer who claims a yield above the standard.
  double forClaimedYield(double yield) const { return step(yield) + atStandardYield; }
  /// For all others the norm can only fall: from 2011 step by step, where the crop has a highest yield;
  /// otherwise in proportion to a poor yield.
  double forOrdinaryYield(double yield, std::int16_t year) const;
};

}  // namespace vmreport
