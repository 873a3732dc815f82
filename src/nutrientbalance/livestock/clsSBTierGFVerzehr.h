#pragma once

#include <optional>

#include "refdata/FarmReader.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

/// The livestock table of the nutrient balance: for each category and kind of manure the animals, the
/// roughage that they eat, what they excrete, and how much of its nitrogen falls in the yard, on pasture and
/// into solid manure.
class clsSBTierGFVerzehr : public FarmReader {
 public:
  explicit clsSBTierGFVerzehr(Farm farm = {});

  /// What the animals of a row excrete together.
  static constexpr NutrientColumns yearlyExcretion = {"Nges_Jahr", "P2O5_Jahr", "K2O_Jahr", "Mg_Jahr"};

  void Berechnen();

  /// The rows of the last computation, by category.
  Recordset CloneRS() const { return result_.Clone(); }

  /// The roughage of all animals in dt of dry matter, which is also left in the property "GFVerz". It is 0,
  /// and nothing is left, until Berechnen() has run without error.
  double TSFutterverzehrJahrA1() const;

  /// The same for one unit of a category: what the farm recorded, else the norm, which for dairy cows follows
  /// their yield and ration. Needs no Berechnen().
  double FutterverzehrProJahr(std::int32_t category) const;

 private:
  std::optional<double> intake_;
  Recordset result_;
};

}  // namespace vmreport
