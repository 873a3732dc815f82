#include "host/Printer.h"

#include <ostream>
#include <string>
#include <utility>
#include <vector>

#include "host/Databases.h"
#include "host/TableWriter.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

std::string csvCell(const Value& value) {
  const std::string text = value.isMissing() ? "" : writeValue(value);
  if (text.find_first_of(",\"\r\n") == text.npos) return text;
  return '"' + replaceAll(text, "\"", "\"\"") + '"';
}

void writeCsv(std::ostream& out, Recordset& rows) {
  std::vector<std::string> used;
  for (const Column& column : rows.columns()) {
    for (const Recordset& row : rows) {
      if (row[column.name].isMissing()) continue;
      used.push_back(column.name);
      break;
    }
  }
  const auto writeLine = [&](const auto& cell) {
    for (const std::string& column : used) out << (&column == &used[0] ? "" : ",") << csvCell(cell(column));
    out << "\n";
  };
  writeLine([](const std::string& column) { return column; });
  for (const Recordset& row : rows) writeLine([&](const std::string& column) { return row[column]; });
}

/// The rows of a scratch table in the order in which the report shows them.
Recordset rowsOf(const char* table, const Report& report, Connection& farm) {
  Recordset rows = Recordset::table(farm, table);
  std::string order;
  for (const std::string& column : report.RecordSortFields) order += (order.empty() ? "" : ", ") + column;
  if (!order.empty()) rows.Sort(order);
  return rows;
}

/// One table of all rows, each with the fields behind it; the fields alone when there are no rows.
Recordset joined(const Report& report, Connection& farm) {
  Columns columns{{"Table"}};
  const Recordset anyTable = Recordset::table(farm, scratchTables[0]);  // all have the same columns
  columns.insert(columns.end(), anyTable.columns().begin(), anyTable.columns().end());
  for (const ParameterField& field : report.ParameterFields) columns.push_back({field.Name(), Kind::Empty});

  Recordset result(columns);
  const auto beginRow = [&] {
    result.AddNew();
    for (const ParameterField& field : report.ParameterFields) {
      if (!field.CurrentValues().empty()) result[field.Name()] = field.CurrentValues().front();
    }
  };
  for (const char* table : scratchTables) {
    for (const Recordset& row : rowsOf(table, report, farm)) {
      beginRow();
      result["Table"] = table;
      for (const Column& column : row.columns()) result[column.name] = row[column.name];
      result.Update();
    }
  }
  if (result.RecordCount() == 0) {
    beginRow();
    result.Update();
  }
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
  csv_ ? writeCsv(out_, rows) : void(out_ << writeTable(name, rows));
}

void Printer::print(const Report& report, Connection& farm) const {
  if (csv_) return print({}, joined(report, farm));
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
