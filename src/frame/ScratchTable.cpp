#include "frame/ScratchTable.h"

#include "frame/basMain.h"

namespace vmreport {

ScratchTable::ScratchTable(std::string_view name) {
  const std::string table(name);
  gVelmoraDB->Execute("DELETE FROM " + table);
  columns_ = Recordset(*gVelmoraDB, "SELECT * FROM " + table).columns();
  newRow_.assign(columns_.size(), Null);

  std::string marks;
  for (std::size_t i = 0; i < columns_.size(); ++i) marks = AppendToList(std::move(marks), "?", ", ");
  insert_ = "INSERT INTO " + table + " VALUES (" + marks + ")";
}

void ScratchTable::everyRow(Fields fields) {
  newRow_.assign(columns_.size(), Null);
  for (const auto& [column, value] : fields) set(newRow_, column, value);
}

void ScratchTable::add(Fields fields) {
  Row row = newRow_;
  for (const auto& [column, value] : fields) set(row, column, value);
  add(row);
}

void ScratchTable::copy(const Recordset& rows, const Mapping& fields) {
  // Names are looked up once, not for each row.
  struct Step {
    int target, column;
    const Source& source;
  };
  std::vector<Step> steps;
  for (const auto& [target, source] : fields) {
    const int column = source.read_ ? -1 : columnIndex(rows.columns(), source.column_);
    steps.push_back({columnIndex(columns_, target), column, source});
  }

  Row row = newRow_;
  for (Recordset& from : rows.CloneInOrder()) {
    for (const auto& [target, column, source] : steps) {
      if (source.read_)
        store(row, target, source.read_(from));
      else
        store(row, target, from[column]);
    }
    add(row);
  }
}

void ScratchTable::copy(const Recordset& rows) {
  Mapping sameColumns;
  for (const Column& column : rows.columns()) sameColumns.emplace_back(column.name, column.name);
  copy(rows, sameColumns);
}

void ScratchTable::add(const Row& row) {
  gVelmoraDB->Execute(insert_, row);
}

void ScratchTable::store(Row& row, std::size_t column, const Value& value) const {
  row[column] = inColumn(columns_[column].name, [&] { return convert(value, columns_[column].kind); });
}

bool fillReport(const std::function<void(ScratchTable& report)>& fill) {
  return trap([&] {
    const Connection::Transaction saved(*gVelmoraDB);
    ScratchTable report;
    fill(report);
    return true;
  });
}

}  // namespace vmreport
