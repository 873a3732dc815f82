#include "platform/Value.h"

#include <cmath>

namespace vmreport {

double divide(double dividend, double divisor) {
  if (divisor == 0) throw Error(Error::DivisionByZero, "Division by zero");
  return dividend / divisor;
}

double roundHalfEven(double value, int decimals) {
  const double scale = std::pow(10.0, decimals);
  return std::nearbyint(value * scale) / scale;
}

}  // namespace vmreport
