#pragma once

#include "nutrientbalance/balance/SuppliedFertilisers.h"

namespace vmreport {

/// What reaches the land besides manure and digestate: fertilisers bought, the nitrogen that low-emission
/// spreading saves, and straw that was bought and not fed. The totals are whole kilograms.
class clsSBuebrigeDuenger : public SuppliedFertilisers {
 public:
  explicit clsSBuebrigeDuenger(Farm farm = {});

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

 private:
  void startRow(const Value& name, const std::string& unit, const Value& quantity);

  // Each adds its rows, and their kilograms to the sum.
  void addProducts(Nutrients& sum);
  void addSpreadingCredit(Nutrients& sum);
  void addLitter(Nutrients& sum);

  Recordset result_;
};

}  // namespace vmreport
