#pragma once

#include <functional>
#include <vector>

#include "platform/Recordset.h"

namespace vmreport {

/// A column of a result, and how one of the structs behind the result gives its value.
template <class Item>
struct ResultColumn {
  Column column;
  std::function<Value(const Item&)> value;
};
template <class Item>
using ResultColumns = std::vector<ResultColumn<Item>>;

template <class Item>
Recordset emptyResult(const ResultColumns<Item>& fields) {
  Columns columns;
  for (const ResultColumn<Item>& field : fields) columns.push_back(field.column);
  return Recordset(columns);
}

/// Adds a row for each item to a result with these columns.
template <class Item>
void addRows(Recordset& result, const ResultColumns<Item>& fields, const std::vector<Item>& items) {
  for (const Item& item : items) {
    result.AddNew();
    int position = 0;
    for (const ResultColumn<Item>& field : fields) result[position++] = field.value(item);
    result.Update();
  }
}

}  // namespace vmreport
