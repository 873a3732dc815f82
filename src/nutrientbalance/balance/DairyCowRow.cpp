#include "nutrientbalance/balance/DairyCowRow.h"

#include "nutrientbalance/livestock/clsSBMilchkuh.h"

namespace vmreport {

BalanceFields dairyCowRow(const Farm& farm) {
  clsSBMilchkuh cows(farm);
  cows.Berechnen();
  BalanceFields row{{"n1", cows.AdLibitum()},
                    {"n2", cows.FutterrübenKartoffelnEinsatz()},
                    {"dbl1", cows.Kraftfutter()},
                    {"dbl2", cows.Jahresmilchleistung()}};
  if (farm.year >= 2015) row.set("dbl3", cows.KraftfutterProKuh());
  return row;
}

}  // namespace vmreport
