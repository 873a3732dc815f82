#pragma once

#include "gmf/Ration.h"
#include "nutrientbalance/balance/BalanceSheet.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The test of grassland-based milk and meat production (GMF): whether the animals' ration comes from meadows
/// and pastures to the share that the farm's region requires. FillGMF tells its rows.
class clsGMF : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// An error is trapped and ends the rows.
  void Berechnen();
  Recordset CloneRS() const { return sheet_.Clone(); }

  // Decitonnes of dry matter, under the names of the nutrient balance's results: the whole ration, its meadow
  // forage, its other roughage, and the concentrate fed at home. 0 until Berechnen() has run without error.
  double NverfNaehrstoffZufuhr() const { return ration_.total; }
  double P2O5NaehrstoffZufuhr() const { return ration_.meadowForage; }
  double K2ONaehrstoffZufuhr() const { return ration_.otherRoughage; }
  double MgNaehrstoffZufuhr() const { return concentrateAtHome_; }

 private:
  static BalanceSheet emptySheet() { return BalanceSheet({.wholes = 16, .doubles = 16, .singles = 14}); }

  BalanceSheet sheet_ = emptySheet();
  Ration ration_;
  double concentrateAtHome_ = 0;
};

}  // namespace vmreport
