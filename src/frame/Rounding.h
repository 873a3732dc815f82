#pragma once

#include <cmath>

#include "frame/basMain.h"

namespace vmreport {

// How reports round what they have summed or multiplied. Unlike roundHalfEven these see a half through the
// noise of binary numbers.

/// Hectares times a quantity per hectare often ends in an exact half, which binary numbers miss by a hair:
/// 1.1 * 55 is 60.50000000000001. It goes to the even neighbour all the same.
inline double roundQuantity(double quantity, int decimals = 0) {
  constexpr int decimalsAboveNoise = 6;
  const double scale = std::pow(10.0, decimals);
  return roundHalfEven(roundHalfEven(quantity * scale, decimalsAboveNoise)) / scale;
}

/// Francs to the nearest five centimes, the smallest coin.
inline double toFiveCentimes(double francs) {
  constexpr Currency fiveCentimes{500};
  return toDouble(RoundToStep(toCurrency(francs), fiveCentimes));
}

/// To whole francs, halves to the even neighbour, whatever noise the summing left.
inline std::int32_t toWholeFrancs(double francs) {
  return toLong(toCurrency(francs));
}

}  // namespace vmreport
