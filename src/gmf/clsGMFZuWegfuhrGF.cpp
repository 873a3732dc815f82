/*
 * Sums up bought, sold and arable roughage by kind while balance() goes through the movements.
 */
#include "gmf/clsGMFZuWegfuhrGF.h"

namespace vmreport {

void clsGMFZuWegfuhrGF::Berechnen() {
  totals_ = {};
  const bool complete = balance([&](const Movement& movement, Recordset& row) {
    // Feeds with a lower code are turned away before they can reach a total.
    if (movement.feed.code < GFCode::Wiesenfutter) return false;
    row["GMFZuWegfuhrGruppierungsCode"] =
        movement.feed.code == GFCode::Wiesenfutter ? GFCode::Wiesenfutter : GFCode::UebrigesGrundfutter;
    totalOf(movement) += movement.dryMatter();
    return true;
  });
  // An incomplete run would leave partial sums.
  if (!complete) totals_ = {};
}

double& clsGMFZuWegfuhrGF::totalOf(const Movement& movement) {
  const Feed& feed = movement.feed;
  const bool fromMeadows = feed.code == GFCode::Wiesenfutter;
  // This way is asked first, so it takes precedence over the kind of feed.
  if (movement.way == Movement::FedFromArableLand) return totals_.fromArableLand;
  if (movement.way == Movement::Sold) return fromMeadows ? totals_.meadowSold : totals_.otherSold;
  if (fromMeadows) return totals_.meadowBought;
  return feed.isFromArableLand() && feed.isByProduct ? totals_.byProducts : totals_.otherBought;
}

}  // namespace vmreport
