/*
 * Entry point that parses a statement and writes it as SQLite's INSERT, DELETE or SELECT. Queries,
 * also those that feed an INSERT, go through writeQuery, while target tables and columns are
 * checked against the catalog here. One Job accompanies the whole run and supplies the text that
 * messages quote. markKeys stands apart and prepares the column data of a catalog's table.
 */
#include "platform/sql/Translate.h"

#include <sqlite3.h>

#include <algorithm>

#include "platform/Text.h"
#include "platform/sql/ExpressionWriter.h"
#include "platform/sql/FromWriter.h"
#include "platform/sql/Parser.h"
#include "platform/sql/QueryWriter.h"

namespace vmreport::sql {
namespace {

// Returns the name as the table spells it, whatever case the statement uses.
std::string targetColumn(const Catalog::Table& target, const std::string& name, std::size_t position,
                         const Job& job) {
  const auto isMeant = [&name](const Column& column) { return sameName(column.name, name); };
  const auto found = std::ranges::find_if(target.columns, isMeant);
  if (found == target.columns.end()) job.fail("No column \"" + name + "\" to insert into", position);
  return quotedName(found->name);
}

/// Without columns named, those of the source go where the target has the same name.
std::string writeInsert(const Statement& statement, Job& job) {
  const Catalog::Table& target = FromWriter::find(statement.target, job);
  std::string names, source;
  for (const Expression& column : statement.columns) {
    append(names, targetColumn(target, column.text, column.position, job));
  }
  if (statement.query) {
    // Asks for the dialect's order, so that rows are inserted in that sequence.
    const Translation rows = writeQuery(*statement.query, job, nullptr, true);
    source = rows.text;
    for (std::size_t i = 0; statement.columns.empty() && i < rows.columns.size(); ++i) {
      // The statement names no column here, so the message points to the target.
      append(names, targetColumn(target, rows.columns[i].name, statement.target.position, job));
    }
  } else {
    // A scope without tables or an outer one: any column named in VALUES is refused as unknown.
    const Scope scope{job};
    for (const Expression& value : statement.values)
      append(source, ExpressionWriter(scope).value(value).text);
    source = "VALUES (" + source + ')';
  }
  // Without names, as in VALUES alone, SQLite fills the columns in the table's order.
  if (!names.empty()) names = " (" + names + ')';
  return "INSERT INTO " + quotedName(target.name) + names + ' ' + source;
}

// Writes no condition, so all rows go.
std::string writeDelete(const Statement& statement, Job& job) {
  return "DELETE FROM " + quotedName(FromWriter::find(statement.target, job).name);
}

}  // namespace

void markKeys(sqlite3* database, Catalog::Table& table) {
  for (Column& column : table.columns) {
    const char* collation = nullptr;  // a view has none
    // The return code isn't needed: on failure the collation stays null and the column is no key.
    // Name and columns of the table must be filled in before.
    sqlite3_table_column_metadata(database, nullptr, table.name.c_str(), column.name.c_str(), nullptr,
                                  &collation, nullptr, nullptr, nullptr);
    column.isKey = collation && sameName(collation, "NOCASE");
  }
}

Translation translate(std::string_view text, const Catalog& catalog) {
  // Has to outlive the writing, as Written::single points into this tree.
  const Statement statement = parse(text);
  Job job{text, catalog};
  switch (statement.type) {
    case Statement::Type::Insert:
      return {writeInsert(statement, job), {}};
    case Statement::Type::Delete:
      return {writeDelete(statement, job), {}};
    default:
      return writeQuery(*statement.query, job, nullptr, true);
  }
}

}  // namespace vmreport::sql
