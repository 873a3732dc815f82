/*
 * Writes report rows into a scratch table of the farm database. The constructor empties the table,
 * reads its columns and prepares an insert for full rows. everyRow sets what later rows start
 * from, and add and copy lay their fields over it, with store converting values to the kind of the
 * target column.
 */
#include "frame/ScratchTable.h"

#include <algorithm>
#include <numeric>

#include "frame/basMain.h"

namespace vmreport {

ScratchTable::ScratchTable(std::string_view name) : name_(name) {
  gVelmoraDB->Execute("DELETE FROM " + name_);
  // The table is empty by now; the query serves to learn the columns.
  columns_ = Recordset(*gVelmoraDB, "SELECT * FROM " + name_).columns();
  newRow_.assign(columns_.size(), Null);

  std::vector<int> all(columns_.size());
  std::iota(all.begin(), all.end(), 0);
  insert_ = insertInto(all);
}

std::string ScratchTable::insertInto(const std::vector<int>& columns) const {
  std::string names, marks;
  for (const int column : columns) {
    names = AppendToList(std::move(names), columns_[column].name, ", ");
    marks = AppendToList(std::move(marks), "?", ", ");
  }
  return "INSERT INTO " + name_ + " (" + names + ") VALUES (" + marks + ")";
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
  // Step keeps a reference to the source, so this loop must bind the pair by reference; a copy
  // would be gone when the rows are read.
  for (const auto& [target, source] : fields) {
    const int column = source.read_ ? -1 : columnIndex(rows.columns(), source.column_);
    steps.push_back({columnIndex(columns_, target), column, source});
  }

  // The table is wide and a report uses little of it: only the columns in use are sent.
  std::vector<int> used;
  for (int column = 0; column < std::ssize(columns_); ++column) {
    // Fields from everyRow count as used too, or copied rows would lose them. With s1 set there
    // and n1 and dbl1 mapped, three columns are sent.
    if (!newRow_[column].isNull() || std::ranges::count(steps, column, &Step::target)) used.push_back(column);
  }
  const std::string insert = insertInto(used);

  // One row serves for all: every step overwrites its target on each pass, so nothing carries over
  // from the row before.
  Row row = newRow_, sent(used.size());
  for (Recordset& from : rows.CloneInOrder()) {
    for (const auto& [target, column, source] : steps) {
      if (source.read_)
        store(row, target, source.read_(from));
      else
        store(row, target, from[column]);
    }
    // The values follow the order of used, as do the names and marks in the insert.
    std::ranges::transform(used, sent.begin(), [&](int column) { return row[column]; });
    gVelmoraDB->Execute(insert, sent);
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
    // Begun before the table object is made, so that the DELETE in its constructor falls within
    // the transaction.
    const Connection::Transaction saved(*gVelmoraDB);
    ScratchTable report;
    fill(report);
    return true;
  });
}

}  // namespace vmreport
