/*
 * Copies the rows of a statement into a list of its own, so the statement has to return each
 * listed column by name.
 */
#include "refdata/FarmReader.h"

namespace vmreport {

Recordset FarmReader::list(const Columns& columns, std::string_view statement, Parameters parameters) const {
  return collectRows(columns, [&](Recordset& result) {
    for (Recordset& row : rows(statement, parameters)) {
      result.AddNew();
      for (const Column& column : columns)
        result[column.name] = NZ(row[column.name], emptyValue(column.kind));
    }
  });
}

}  // namespace vmreport
