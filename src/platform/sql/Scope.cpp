/*
 * Resolves column names against the tables of a SELECT and, failing that, against the surrounding
 * ones, and holds small helpers for names and lists. What find returns carries the text and the
 * marks that grouping and naming rely on later.
 */
#include "platform/sql/Scope.h"

#include "platform/Text.h"
#include "platform/sql/Lexer.h"

namespace vmreport::sql {

void Job::fail(const std::string& problem, std::size_t position) const {
  refuse(problem, statement, position);
}

Written ScopeTable::write(const Column& column) const {
  Written result{written + '.' + quotedName(column.name), column.kind, column.size};
  result.isStored = stored;
  result.isKey = column.isKey;
  return result;
}

Written Scope::find(const Expression& column) const {
  Written found;
  for (std::size_t i = 0; i < tables.size(); ++i) {
    const ScopeTable& table = tables[i];
    if (!column.qualifier.empty() && !sameName(column.qualifier, table.name)) continue;
    for (const Column& known : table.columns()) {
      if (!sameName(column.text, known.name)) continue;
      // A second match is an error even if the first was found in the same table.
      if (!found.text.empty()) {
        job.fail("Column \"" + column.text + "\" stands in several tables", column.position);
      }
      found = table.write(known);
      found.tables.set(i);
      found.single = &column;
    }
  }
  // A column found here hides one of the same name further out.
  if (!found.text.empty()) return found;
  if (!outer) {
    const std::string table = column.qualifier.empty() ? "" : column.qualifier + '.';
    job.fail("Unknown column \"" + table + column.text + '"', column.position);
  }
  found = outer->find(column);
  // The bits count the tables of the outer FROM and would point at the wrong ones here.
  found.tables.reset();
  found.single = nullptr;  // the same for all rows here
  return found;
}

// Quotes inside are doubled: a"b becomes "a""b".
std::string quotedName(std::string_view name) {
  return '"' + replaceAll(name, "\"", "\"\"") + '"';
}

void append(std::string& list, const std::string& term) {
  list += (list.empty() ? "" : ", ") + term;
}

}  // namespace vmreport::sql
