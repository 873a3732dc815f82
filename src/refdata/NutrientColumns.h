#pragma once

#include <array>

#include "platform/Recordset.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The four columns in which a row holds N, P2O5, K2O and Mg.
struct NutrientColumns {
  std::array<const char*, 4> names;

  /// Their part of a list's columns.
  Columns as(Kind kind) const {
    return {{names[0], kind}, {names[1], kind}, {names[2], kind}, {names[3], kind}};
  }

  /// A missing value is 0.
  template <class Row>
  Nutrients read(const RowReader<Row>& row) const {
    return {row.number(names[0]), row.number(names[1]), row.number(names[2]), row.number(names[3])};
  }
  void write(Recordset& row, const Nutrients& values) const {
    for (std::size_t i = 0; i < names.size(); ++i) row[names[i]] = values.*Nutrients::all[i];
  }
};

/// What a unit of a fertiliser contains, with the nitrogen that plants can use.
inline constexpr NutrientColumns availableContents = {"NverfGehalt", "P2O5Gehalt", "K2OGehalt", "MgGehalt"};

}  // namespace vmreport
