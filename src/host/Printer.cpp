/*
 * Turns recordsets and prepared reports into text, with commas or in aligned columns. Both forms
 * start from a list of rows whose first row is the headings, drop the columns without a value in
 * the rows below, and write their cells through writeValue. Values pass through checkedDay with
 * their column or field name while the rows are gathered, before anything is written. A report's
 * rows are read from the farm's scratch tables, so these must still hold that report when it is
 * printed.
 */
#include "host/Printer.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <ostream>
#include <string>
#include <utility>
#include <vector>

#include "frame/StoredDay.h"
#include "frame/basMain.h"
#include "host/Databases.h"
#include "platform/Dates.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

using Row = std::vector<Value>;

// Quotes a cell only if it holds a comma, a quote or a line break, and doubles the quotes in it:
// the text 5" pipe becomes "5"" pipe".
std::string csvCell(const Value& value) {
  const std::string text = value.isMissing() ? "" : writeValue(value);
  if (text.find_first_of(",\"\r\n") == text.npos) return text;
  return '"' + replaceAll(text, "\"", "\"\"") + '"';
}

/// The columns in which a row has a value. The headings are the first row.
std::vector<std::size_t> columnsInUse(const std::vector<Row>& rows) {
  // Needs the headings row, and no row may be shorter than it, since every row is read at the
  // headings' positions. With headings alone no column counts as used.
  std::vector<std::size_t> used;
  for (std::size_t i = 0; i < rows[0].size(); ++i) {
    // The search starts below the headings, which would otherwise make every column look used.
    if (std::any_of(rows.begin() + 1, rows.end(), [&](const Row& row) { return !row[i].isMissing(); })) {
      used.push_back(i);
    }
  }
  return used;
}

void writeCsv(std::ostream& out, const std::vector<Row>& rows) {
  const std::vector<std::size_t> used = columnsInUse(rows);
  for (const Row& row : rows) {
    // The first used column need not be column 0, so the comma depends on used[0]. That is read
    // only inside the loop and is never touched when no column is used.
    for (const std::size_t i : used) out << (i == used[0] ? "" : ",") << csvCell(row[i]);
    out << "\n";
  }
}

// Builds all lines side by side, one column at a time, so that each column can start behind the
// longest line so far.
void writeAligned(std::ostream& out, const std::vector<Row>& rows) {
  std::vector<std::string> lines(rows.size());
  for (const std::size_t i : columnsInUse(rows)) {
    std::size_t width = 0;  // of the lines so far
    for (const std::string& line : lines) width = std::max(width, textLength(line));
    for (std::size_t row = 0; row < rows.size(); ++row) {
      std::string& line = lines[row];
      // No line is longer than width, so the unsigned subtraction cannot wrap. With "Name" and
      // "Wheat" the width is 5: "Name" gets one space before the bar, "Wheat" none. Before the
      // first column all lines are empty, the width is 0 and no bar is written.
      if (width > 0) line += std::string(width - textLength(line), ' ') + " | ";
      // A missing value adds nothing; the next column's padding fills the gap. A line break inside
      // a value would tear its row apart, so it becomes a space.
      if (!rows[row][i].isMissing()) line += replaceAll(writeValue(rows[row][i]), "\r\n", " ");
    }
  }
  for (const std::string& line : lines) out << line << "\n";
}

Row headingsOf(const Recordset& rows) {
  Row headings;
  for (const Column& column : rows.columns()) headings.push_back(column.name);
  return headings;
}

// Keeps the order of the columns, so that position i here belongs to heading i of headingsOf.
Row valuesOf(Recordset& row) {
  Row values;
  for (int i = 0; i < std::ssize(row.columns()); ++i)
    values.push_back(checkedDay(row.columns()[i].name, row[i]));
  return values;
}

/// The rows of a scratch table in the order in which the report shows them.
Recordset rowsOf(const char* table, const Report& report, Connection& farm) {
  Recordset rows = Recordset::table(farm, table);
  std::string order;
  for (const std::string& column : report.RecordSortFields) order = AppendToList(order, column, ", ");
  rows.Sort(order);
  return rows;
}

/// One table of all rows, each with its scratch table before it and the report's fields behind it. Without
/// rows there are the fields alone.
std::vector<Row> joined(const Report& report, Connection& farm) {
  // Each row is the table's name, the scratch columns and then the fields. The three parts must be
  // as long in every row as in the headings, or cells slip under the wrong heading.
  std::vector<Row> result;
  Row names, values;
  for (const ParameterField& field : report.ParameterFields) {
    names.push_back(field.Name());
    // A field without a value still gets an empty cell, which keeps names and values equally long.
    // Of several values only the first fits into the row.
    values.push_back(field.CurrentValues().empty() ? Value()
                                                   : checkedDay(field.Name(), field.CurrentValues()[0]));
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
  // Only the headings are there, so no scratch table had rows. One row with blank scratch columns
  // carries the field values, and columnsInUse then drops the blank columns.
  if (result.size() == 1) add({}, Row(columns.size()), values);
  return result;
}

}  // namespace

std::string writeValue(const Value& value) {
  switch (value.kind()) {
    case Kind::Boolean:
      return value.get<bool>() ? "true" : "false";
    case Kind::Date: {
      const DateParts time = partsOf(value.get<Date>());
      // The pattern is as short as the time allows: 14:30:00 ends in T14:30, and midnight shows
      // the day alone. In these patterns nn stands for minutes, as mm is the month.
      return format(value, time.second                ? "yyyy-mm-ddThh:nn:ss"
                           : time.hour || time.minute ? "yyyy-mm-ddThh:nn"
                                                      : "yyyy-mm-dd");
    }
    case Kind::Single:
    case Kind::Double: {
      const double number = toDouble(value);
      // 1234.56789 is rounded to 1234.5679. Smaller and larger numbers get four significant digits
      // instead: 0.0123456 becomes 0.01235 and 2500000000 becomes 2.5e+09. Zero also goes that way
      // and prints as 0.
      if (std::fabs(number) >= 0.1 && std::fabs(number) < 1e9) return toText(roundHalfEven(number, 4));
      char text[32];
      std::snprintf(text, sizeof text, "%.4g", number);
      return text;
    }
    default:
      return toText(value);
  }
}

// A field with three values gives three rows and one without values gives none, unlike joined(),
// which has one cell for each field.
Recordset fieldsOf(const Report& report) {
  Recordset fields{{"Name"}, {"Value", Kind::Empty}};
  for (const ParameterField& field : report.ParameterFields) {
    for (const Value& value : field.CurrentValues())
      fields.Add({{"Name", field.Name()}, {"Value", checkedDay(field.Name(), value)}});
  }
  return fields;
}

void Printer::print(Recordset rows) const {
  std::vector<Row> lines{headingsOf(rows)};
  for (Recordset& row : rows) lines.push_back(valuesOf(row));
  csv_ ? writeCsv(out_, lines) : writeAligned(out_, lines);
}

void Printer::print(const Report& report, Connection& farm) const {
  // Readers of comma-separated text expect one heading line, so everything goes into a single
  // table here. The aligned form below prints the fields and each scratch table separately.
  if (csv_) return writeCsv(out_, joined(report, farm));
  print(fieldsOf(report));
  bool hasRows = false;
  for (const char* table : scratchTables) {
    Recordset rows = rowsOf(table, report, farm);
    // Skipped before its name is written, so that no table name stands without rows below it.
    if (rows.RecordCount() == 0) continue;
    out_ << "\n" << table << "\n";
    print(std::move(rows));
    hasRows = true;
  }
  if (!hasRows) out_ << "\nThe report has no rows.\n";
}

}  // namespace vmreport
