#pragma once

#include <cmath>

namespace vmreport {

// Comparisons with a limit. Figures that passed through single precision miss an exact limit in their seventh
// digit (60.1 + 29.9 is 89.999998); no verdict may hang on that.

/// Whether the value is the limit, but for the noise of single precision.
inline bool isAt(double value, double limit) {
  return std::abs(value - limit) <= 1e-6 * std::abs(limit);
}
inline bool reaches(double value, double limit) {
  return value > limit || isAt(value, limit);
}
inline bool exceeds(double value, double limit) {
  return value > limit && !isAt(value, limit);
}

}  // namespace vmreport
