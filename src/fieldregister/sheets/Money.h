#pragma once

#include "frame/basMain.h"

namespace vmreport {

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
