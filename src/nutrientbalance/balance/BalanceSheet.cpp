/*
 * Builds a report table with generic numbered columns, whose meaning the caller decides. Values
 * are gathered by column name in a BalanceFields and written as one row by add(), or as one row
 * per list item by copy().
 */
#include "nutrientbalance/balance/BalanceSheet.h"

namespace vmreport {

BalanceFields& BalanceFields::set(std::string_view column, const Value& value) {
  fields_.emplace_back(column, value);
  return *this;
}

BalanceFields& BalanceFields::set(const NutrientColumns& columns, const Nutrients& values) {
  // Names and nutrients are paired by position, so both must keep the same order.
  for (std::size_t i = 0; i < columns.names.size(); ++i) set(columns.names[i], values.*Nutrients::all[i]);
  return *this;
}

BalanceSheet::BalanceSheet(Width width) {
  Columns columns{{"ID", Kind::Text, 31}};
  const auto append = [&](const char* prefix, int count, Kind kind, int size = 0) {
    // Numbering starts at 1: a width of 3 wholes gives n1, n2 and n3.
    for (int number = 1; number <= count; ++number)
      columns.push_back({prefix + std::to_string(number), kind, size});
  };
  append("s", 5, Kind::Text, 255);
  append("n", width.wholes, Kind::Long);
  append("dbl", width.doubles, Kind::Double);
  append("sgl", width.singles, Kind::Single);
  rows_ = Recordset(columns);
}

void BalanceSheet::add(const char* id, const BalanceFields& fields) {
  rows_.AddNew();
  rows_["ID"] = id;
  for (const auto& [column, value] : fields.all()) rows_[column] = value;
  rows_.Update();
}

void BalanceSheet::copy(const char* id, Recordset list, Mapping fields, const BalanceFields& totals) {
  for (const Recordset& item : list) {
    // Each row starts with the totals, and a mapped column of the same name overwrites them
    // because it is written later. An empty list adds no row, not even for the totals.
    BalanceFields row = totals;
    for (const auto& [column, source] : fields) row.set(column, item[source]);
    add(id, row);
  }
}

}  // namespace vmreport
