#pragma once

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The treatment journal of a period, by category and the latest treatment first. Withdrawal periods and
/// release dates are those that were recorded with the treatment; none is worked out here.
class clsTRBehandlungen : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// One animal. It counts only while no categories are chosen.
  void TierID(const std::string& id) { animals_.assign(!id.empty(), id); }
  /// Several at once; each has the rows that it would have alone.
  void animals(std::vector<Value> ids) { animals_ = std::move(ids); }

  /// The treatments of single animals, under each chosen category that the animal ever had; without
  /// categories and animal, under every one. Those of one animal come once, under its latest category.
  Recordset CloneRSEinzeltiere() const;
  /// The treatments of groups in the chosen categories.
  Recordset CloneRSTiergruppen() const;

  /// As CloneRSEinzeltiere for the one animal: the treatments up to the end of the period, however long ago
  /// or undated, whose milk is released only after its first day.
  Recordset milkWithdrawals() const;

 private:
  Recordset ofAnimals(std::string_view statement) const;

  std::vector<Value> animals_;
};

}  // namespace vmreport
