#include "nutrientbalance/balance/FillSuisseBilanz.h"

#include "frame/ScratchTable.h"
#include "nutrientbalance/balance/clsSuisseBilanz.h"

namespace vmreport {

// The rows by their ID, in this order; of those marked * there is one for each item.
//    1  the farm                          11  the grassland's total       17* solid digestate
//    2  the dairy cows                    12* arable crops                18  all digestate
//    3* categories of animals             13* special crops               19  how much nitrogen is available
//    4  their total                       14  all crops                   20  animals against crops
//    5  deductions from it                15* other fertilisers           21  the whole balance
//    6* manure taken in and given away    16  the share of open land,     22  the margin, and what the farm
//    7  all manure                            in dbl5 to dbl7                 may take in or must give away
//    9* roughage moved, or only totals    16* liquid digestate
//   10* grassland and fodder crops
// Their columns are set in clsSuisseBilanz.cpp, those of row 2 in DairyCowRow.cpp, of 19 to 22 in
// BalanceTotals.cpp.
bool FillSuisseBilanz(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsSuisseBilanz balance(openFarm(Betriebsjahr, SollIst));
    balance.Berechnen();
    report.copy(balance.CloneRS());
  });
}

}  // namespace vmreport
