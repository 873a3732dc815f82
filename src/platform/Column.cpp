/*
 * Finds the position of a column by its exact name, then without regard to case, and throws an
 * error that lists the known columns if both fail.
 */
#include "platform/Column.h"

#include <algorithm>

#include "platform/Text.h"
#include "platform/sql/Scope.h"

namespace vmreport {

int columnIndex(const Columns& columns, std::string_view name) {
  // Most names come in exactly the spelling of the column.
  auto found =
      std::find_if(columns.begin(), columns.end(), [&](const Column& column) { return column.name == name; });
  // Since the exact search comes first, it wins where two names differ only in case.
  if (found == columns.end()) {
    found = std::find_if(columns.begin(), columns.end(),
                         [&](const Column& column) { return sameName(column.name, name); });
  }
  if (found != columns.end()) return static_cast<int>(found - columns.begin());
  std::string known;
  for (const Column& column : columns) sql::append(known, column.name);
  throw Error(Error::NoSuchMember, "There is no column \"" + std::string(name) + "\", only " + known);
}

}  // namespace vmreport
