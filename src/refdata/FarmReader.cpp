#include "refdata/FarmReader.h"

namespace vmreport {

Recordset FarmReader::list(const Columns& columns, std::string_view statement, Parameters parameters) const {
  Recordset result(columns);
  trap([&] {
    for (Recordset& row : Recordset(db(), statement, parameters)) {
      result.AddNew();
      for (const Column& column : columns)
        result[column.name] = NZ(row[column.name], emptyValue(column.kind));
      result.Update();
    }
  });
  return result.Clone();
}

}  // namespace vmreport
