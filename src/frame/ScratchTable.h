#pragma once

#include <concepts>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "platform/Recordset.h"

namespace vmreport {

/// A table of the farm database from which the report templates read their rows. Its columns are numbered
/// (s1, n1, dbl1, …) and each report gives them its own meaning. What a row leaves out is Null.
class ScratchTable {
 public:
  /// Empties the table.
  explicit ScratchTable(std::string_view name = "dummyReportData");

  using Fields = std::initializer_list<std::pair<std::string_view, Value>>;
  /// From now on every row begins with these fields, and no longer with earlier ones.
  void everyRow(Fields fields);
  void add(Fields fields);

  /// Where a field comes from: a column of the copied row, or a function of that row.
  class Source {
   public:
    Source(const char* column) : Source(std::string(column)) {}
    Source(std::string column) : column_(std::move(column)) {}
    template <std::invocable<const Recordset&> Function>
    Source(Function function) : read_(std::move(function)) {}

   private:
    friend class ScratchTable;
    std::string column_;
    std::function<Value(const Recordset&)> read_;  // none for a column
  };
  using Mapping = std::vector<std::pair<std::string, Source>>;
  /// One row for each of the given ones, as they are sorted and filtered:
  ///   report.copy(crops.CloneRS(), {{"s1", "Kulturname"}, …});
  void copy(const Recordset& rows, const Mapping& fields);
  /// The same for rows whose columns have the names of this table's.
  void copy(const Recordset& rows);

  /// A row that is filled bit by bit before it is added.
  using Row = std::vector<Value>;
  const Row& newRow() const { return newRow_; }
  void set(Row& row, std::string_view column, const Value& value) const {
    store(row, columnIndex(columns_, column), value);
  }
  void add(const Row& row);

 private:
  void store(Row& row, std::size_t column, const Value& value) const;
  std::string insertInto(const std::vector<int>& columns) const;

  std::string name_;
  Columns columns_;
  std::string insert_;
  Row newRow_;
};

/// Writes the rows of a report. An error ends the fill and is the last error; the rows before it stay.
bool fillReport(const std::function<void(ScratchTable& report)>& fill);

}  // namespace vmreport
