/*
 * Makes nitrogen per hectare out of a yield, either by a fixed step for each decitonne off the
 * standard or in proportion to a poor yield.
 */
#include "nutrientbalance/crops/NitrogenNorm.h"

#include "platform/Value.h"

namespace vmreport {

bool isPoorYield(double yield, double standardYield) {
  const double standard = roundHalfEven(standardYield);
  // A standard that rounds to 0 makes no yield poor, so forOrdinaryYield divides by no zero.
  return standard != 0 && 5 * roundHalfEven(yield) <= 4 * standard;
}

double NitrogenNorm::step(double yield) const {
  const double difference = toSingle(yield - standardYield);
  // Caps the gain: standard 60, highest 80 and yield 90 give 30 - 10 = 20 decitonnes.
  const double uncounted = yield > highestYield ? toSingle(yield - highestYield) : 0;
  return (difference - uncounted) * (perDecitonne == 0 ? 1 : perDecitonne);
}

double NitrogenNorm::forOrdinaryYield(double yield, std::int16_t year) const {
  if (year < 2011 || highestYield < 1)
    return isPoorYield(yield, standardYield) ? double{toSingle(yield / standardYield)} * atStandardYield
                                             : atStandardYield;
  const bool isBelow = standardYield != 0 && roundHalfEven(yield) < roundHalfEven(standardYield);
  return isBelow ? forClaimedYield(yield) : atStandardYield;
}

}  // namespace vmreport
