/*
 * Turns the parts of a ration into percentages and holds them against what the region requires.
 */
#include "gmf/Ration.h"

#include "platform/Limits.h"
#include "platform/Value.h"

namespace vmreport {

namespace {

RequiredShares requiredIn(Gebiet region) {
  if (region == Gebiet::Keines) return {};
  return {.meadowForage = region == Gebiet::Berg ? 85.0 : 75.0,
          .roughage = 90,
          .concentrate = 10,
          .concentrateAndByProducts = 15};
}

}  // namespace

double Ration::share(double part) const {
  // Rounding comes before the verdict: 74.96 percent becomes 75.0 and reaches a minimum of 75.
  return total > 0 ? roundHalfEven(toSingle(part / total * 100), 1) : 0;
}

RationTest::RationTest(const Ration& ration, Gebiet region, std::int16_t year)
    : required(requiredIn(region)) {
  const double meadowShare = ration.share(ration.meadowForage),
               otherShare = ration.share(ration.otherRoughage);
  const double concentrateShare = ration.share(ration.concentrate),
               byProductShare = ration.share(ration.byProducts);
  meadowForage = reaches(meadowShare, required.meadowForage);
  roughage = reaches(meadowShare + otherShare + byProductShare, required.roughage);
  concentrate = !exceeds(concentrateShare, required.concentrate);
  concentrateAndByProducts = !exceeds(concentrateShare + byProductShare, required.concentrateAndByProducts);
  // Without a region all limits are 0, which a ration without concentrate and by-products would
  // meet, so the region is asked first. Before 2019 the joint limit is worked out but does not
  // count.
  passed = region != Gebiet::Keines && meadowForage && roughage && concentrate &&
           (year < 2019 || concentrateAndByProducts);
}

}  // namespace vmreport
