#pragma once

#include <string>

#include "platform/Recordset.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// Writes the four into the columns that are named after them: NverfGehalt, P2O5Gehalt, K2OGehalt, MgGehalt
/// for the nitrogen "Nverf" and the ending "Gehalt".
inline void setNutrients(Recordset& row, const char* nitrogen, const std::string& ending,
                         const Nutrients& values) {
  row[nitrogen + ending] = values.N;
  row["P2O5" + ending] = values.P2O5;
  row["K2O" + ending] = values.K2O;
  row["Mg" + ending] = values.Mg;
}

/// Reads them from such columns.
inline Nutrients nutrientsOf(const Recordset& row, const char* nitrogen, const std::string& ending) {
  return {row.number(nitrogen + ending), row.number("P2O5" + ending), row.number("K2O" + ending),
          row.number("Mg" + ending)};
}

}  // namespace vmreport
