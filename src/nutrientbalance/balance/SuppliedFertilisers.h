#pragma once

#include "refdata/FarmReader.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

/// Base of the lists of fertilisers that come to the farm in a year and plan variant. The totals are
/// kilograms, their nitrogen the available one; they are 0 until the list is computed without error.
class SuppliedFertilisers : public FarmReader {
 public:
  static constexpr NutrientColumns yearlyAmounts = {"NverfMenge_Jahr", "P2O5Menge_Jahr", "K2OMenge_Jahr",
                                                    "MgMenge_Jahr"};

  using FarmReader::FarmReader;

  const Nutrients& MengeJahr() const { return totals_; }
  float NverfMengeJahr() const { return totals_.N; }
  float P2O5MengeJahr() const { return totals_.P2O5; }
  float K2OMengeJahr() const { return totals_.K2O; }
  float MgMengeJahr() const { return totals_.Mg; }

 protected:
  /// The totals are summed in single precision.
  static void addSingle(Nutrients& sum, const Nutrients& amounts) { sum = (sum + amounts.single()).single(); }

  Nutrients totals_;
};

}  // namespace vmreport
