#pragma once

#include "nutrientbalance/balance/BalanceSheet.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The nutrient balance of a farm year and plan variant: the available nitrogen, P2O5, K2O and Mg that
/// animals and fertilisers bring, against what the crops require. Its totals are also left in the property
/// bag, under names such as "NaehrstBedarfKulturenNverfkg" and "GesamtBilanzP2O5%".
class clsSuisseBilanz : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Where the potato varieties stand; unless it is set, the shared database that the host opened.
  void SharedDB(ConnectionPtr database) { shared_ = std::move(database); }

  /// An error is trapped and ends the rows.
  void Berechnen();

  /// The rows of the last computation; FillSuisseBilanz lists their kinds.
  Recordset CloneRS() const { return sheet_.Clone(); }

  // The whole kilograms that the farm may take in beside its own manure or, below 0, must give away. They are
  // 0 until Berechnen() has run to its end.
  double NverfNaehrstoffZufuhr() const { return allowed_.N; }
  double P2O5NaehrstoffZufuhr() const { return allowed_.P2O5; }
  double K2ONaehrstoffZufuhr() const { return allowed_.K2O; }
  double MgNaehrstoffZufuhr() const { return allowed_.Mg; }

 private:
  static BalanceSheet emptySheet() { return BalanceSheet({.wholes = 20, .doubles = 17, .singles = 15}); }

  ConnectionPtr shared_;
  BalanceSheet sheet_ = emptySheet();
  Nutrients allowed_;
};

}  // namespace vmreport
