#include "host/Printer.h"

#include <algorithm>
#include <ostream>
#include <string>
#include <utility>
#include <vector>

#include "host/Databases.h"
#include "host/TableWriter.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

using Row = std::vector<Value>;

std::string csvCell(const Value& value) {
  const std::string text = value.isMissing() ? "" : writeValue(value);
  if (text.find_first_of(",\"\r\n") == text.npos) return text;
  return '"' + replaceAll(text, "\"", "\"\"") + '"';
}

/// Writes the columns in which a row has a value. The headings are the first row.
void writeCsv(std::ostream& out, const std::vector<Row>& rows) {
  std::vector<std::size_t> used;
  for (std::size_t i = 0; i < rows[0].size(); ++i) {
    if (std::any_of(rows.begin() + 1, rows.end(), [&](const Row& row) { return !row[i].isMissing(); })) {
      used.push_back(i);
    }
  }
  for (const Row& row : rows) {
    for (const std::size_t i : used) out << (i == used[0] ? "" : ",") << csvCell(row[i]);
    out << "\n";
  }
}

Row headingsOf(const Recordset& rows) {
  Row headings;
  for (const Column& column : rows.columns()) headings.push_back(column.name);
  return headings;
}

Row valuesOf(Recordset& row) {
  Row values;
  for (int i = 0; i < std::ssize(row.columns()); ++i) values.push_back(row[i]);
  return values;
}

/// The rows of a scratch table in the order in which the report shows them.
Recordset rowsOf(const char* table, const Report& report, Connection& farm) {
  Recordset rows = Recordset::table(farm, table);
  std::string order;
  for (const std::string& column : report.RecordSortFields) order += (order.empty() ? "" : ", ") + column;
  if (!order.empty()) rows.Sort(order);
  return rows;
}

/// One table of all rows, each with its scratch table before it and the report's fields behind it. Without
/// rows there are the fields alone.
std::vector<Row> joined(const Report& report, Connection& farm) {
  std::vector<Row> result;
  Row names, values;
  for (const ParameterField& field : report.ParameterFields) {
    names.push_back(field.Name());
    values.push_back(field.CurrentValues().empty() ? Value() : field.CurrentValues()[0]);
  }
  const auto add = [&](const Value& table, Row row, const Row& fields) {
    row.insert(row.begin(), table);
    row.insert(row.end(), fields.begin(), fields.end());
    result.push_back(std::move(row));
  };
  const Row columns = headingsOf(Recordset::table(farm, scratchTables[0]));  // all have the same
  add("Table", columns, names);
  for (const char* table : scratchTables) {
    for (Recordset& row : rowsOf(table, report, farm)) add(table, valuesOf(row), values);
  }
  if (result.size() == 1) add({}, Row(columns.size()), values);
  return result;
}

}  // namespace

Recordset fieldsOf(const Report& report) {
  Recordset fields{{"Name"}, {"Value", Kind::Empty}};
  for (const ParameterField& field : report.ParameterFields) {
    for (const Value& value : field.CurrentValues()) fields.Add({{"Name", field.Name()}, {"Value", value}});
  }
  return fields;
}

void Printer::print(std::string_view name, Recordset rows) const {
  if (!csv_) {
    out_ << writeTable(name, rows);
    return;
  }
  std::vector<Row> lines{headingsOf(rows)};
  for (Recordset& row : rows) lines.push_back(valuesOf(row));
  writeCsv(out_, lines);
}

void Printer::print(const Report& report, Connection& farm) const {
  if (csv_) return writeCsv(out_, joined(report, farm));
  print("fields", fieldsOf(report));
  bool hasRows = false;
  for (const char* table : scratchTables) {
    Recordset rows = rowsOf(table, report, farm);
    if (rows.RecordCount() == 0) continue;
    out_ << "\n";
    print(table, std::move(rows));
    hasRows = true;
  }
  if (!hasRows) out_ << "\nThe report has no rows.\n";
}

}  // namespace vmreport
