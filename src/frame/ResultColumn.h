#pragma once

#include <functional>
#include <vector>

#include "platform/Recordset.h"

namespace vmreport {

/// A column of a list whose rows each come from one item, and how the item gives its value. A column without
/// that is left to the list.
template <class Item>
struct ResultColumn {
  Column column;
  std::function<Value(const Item&)> value = {};
};
template <class Item>
using ResultColumns = std::vector<ResultColumn<Item>>;

template <class Item>
Recordset emptyResult(const ResultColumns<Item>& fields) {
  Columns columns;
  for (const ResultColumn<Item>& field : fields) columns.push_back(field.column);
  return Recordset(columns);
}

/// Begins the item's row in a result with these columns.
template <class Item>
void beginRow(Recordset& result, const ResultColumns<Item>& fields, const Item& item) {
  result.AddNew();
  for (int position = 0; position < std::ssize(fields); ++position)
    if (fields[position].value) result[position] = fields[position].value(item);
}

/// Adds a row for each item.
template <class Item, class Items>
void addRows(Recordset& result, const ResultColumns<Item>& fields, const Items& items) {
  for (const Item& item : items) beginRow(result, fields, item);
  result.Update();
}

}  // namespace vmreport
