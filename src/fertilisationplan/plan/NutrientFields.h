#pragma once

#include <array>

#include "platform/Recordset.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The four fields in which a row holds N, P2O5, K2O and Mg.
struct NutrientFields {
  std::array<const char*, 4> names;

  /// A missing value is 0.
  Nutrients read(const Recordset& row) const {
    return {row.number(names[0]), row.number(names[1]), row.number(names[2]), row.number(names[3])};
  }
  void write(Recordset& row, const Nutrients& values) const {
    for (std::size_t i = 0; i < names.size(); ++i) row[names[i]] = values.*Nutrients::all[i];
  }
};

/// What a stored line of the plan asks for or brings, per hectare.
inline constexpr NutrientFields storedValues = {"N", "P2O5", "K2O", "Mg"};
/// The same in the rows of a plan, and the contents of the fertiliser there.
inline constexpr NutrientFields planValues = {"NWert", "P2O5Wert", "K2OWert", "MgWert"};
inline constexpr NutrientFields planContents = {"NGehalt", "P2O5Gehalt", "K2OGehalt", "MgGehalt"};
/// The contents in the lists of supplies.
inline constexpr NutrientFields availableContents = {"NverfGehalt", "P2O5Gehalt", "K2OGehalt", "MgGehalt"};

}  // namespace vmreport
