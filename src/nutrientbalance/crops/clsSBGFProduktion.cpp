/*
 * Sums the dry matter of each movement by its way, in total and for the nutrient-poor part, while
 * the base class builds the rows.
 */
#include "nutrientbalance/crops/clsSBGFProduktion.h"

namespace vmreport {

void clsSBGFProduktion::Berechnen() {
  sold_ = bought_ = fromArableLand_ = {};
  const bool complete = balance([&](const Movement& movement, Recordset&) {
    DryMatter& total = movement.way == Movement::Sold     ? sold_
                       : movement.way == Movement::Bought ? bought_
                                                          : fromArableLand_;
    total.all += movement.dryMatter();
    total.nutrientPoor += movement.nutrientPoor * movement.dryShare;
    return true;
  });
  // An error can strike after some movements were summed, so partial totals are dropped.
  if (!complete) sold_ = bought_ = fromArableLand_ = {};
}

}  // namespace vmreport
