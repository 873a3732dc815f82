#include "gmf/FillGMF.h"

#include "frame/ScratchTable.h"
#include "gmf/clsGMF.h"

namespace vmreport {

// The rows by their ID, in this order; of those marked * there is one for each item.
//    1  the farm and its region      8* own roughage     11* roughage moved, or only the totals
//    2  the dairy cows               9  its totals       15  the forage balance
//    3* categories of animals                            16  the ration, its shares and the verdict
//    4  what they eat together
// Their columns are set in clsGMF.cpp, those of row 2 in nutrientbalance/balance/DairyCowRow.cpp.
bool FillGMF(const std::string& Betriebsjahr, Byte SollIst) {
  return fillReport([&](ScratchTable& report) {
    clsGMF test(openFarm(Betriebsjahr, SollIst));
    test.Berechnen();
    report.copy(test.CloneRS());
  });
}

}  // namespace vmreport
