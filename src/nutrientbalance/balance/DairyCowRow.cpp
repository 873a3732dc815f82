/*
 * Gathers the feeding and yield figures of the dairy cows into fields without an ID, so that each
 * caller can add them to its sheet under a row of its own.
 */
#include "nutrientbalance/balance/DairyCowRow.h"

#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBMilchkuh.h"

namespace vmreport {

BalanceFields dairyCowRow(const Farm& farm) {
  const auto cows = computed<clsSBMilchkuh>(farm);
  BalanceFields row{{"n1", cows.AdLibitum()},
                    {"n2", cows.FutterrübenKartoffelnEinsatz()},
                    {"dbl1", cows.Kraftfutter()},
                    {"dbl2", cows.Jahresmilchleistung()}};
  // In years that record concentrate by unit dbl3 is left out, and is thus Null in the sheet.
  if (!isConcentrateRecordedByUnit(farm.year)) row.set("dbl3", cows.KraftfutterProKuh());
  return row;
}

}  // namespace vmreport
