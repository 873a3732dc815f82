#pragma once

#include <cmath>

#include "platform/Value.h"

namespace vmreport {

/// Hectares times a quantity per hectare often ends in an exact half, which binary numbers miss by a hair:
/// 1.1 * 55 is 60.50000000000001. It goes to the even neighbour all the same.
inline double roundQuantity(double quantity, int decimals = 0) {
  constexpr int decimalsAboveNoise = 6;
  const double scale = std::pow(10.0, decimals);
  return roundHalfEven(roundHalfEven(quantity * scale, decimalsAboveNoise)) / scale;
}

}  // namespace vmreport
