#pragma once

#include "frame/basMain.h"

namespace vmreport {

/// Francs to the nearest five centimes, the smallest coin.
inline double toFiveCentimes(double francs) {
  constexpr Currency fiveCentimes{500};
  return toDouble(RoundToStep(toCurrency(francs), fiveCentimes));
}

}  // namespace vmreport
