#pragma once

#include "frame/Farm.h"
#include "nutrientbalance/balance/BalanceSheet.h"

namespace vmreport {

/// How the dairy cows are fed and what they yield, as the nutrient balance and the forage test show it.
BalanceFields dairyCowRow(const Farm& farm);

}  // namespace vmreport
