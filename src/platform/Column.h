#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// A column of a table, a query or an in-memory recordset. Kind::Empty means that its values have no common
/// kind and stay what they are.
struct Column {
  std::string name;
  Kind kind = Kind::Text;
  int size = 0;        ///< characters of a text column; a longer text is kept whole all the same
  bool isKey = false;  ///< an ASCII text that is found through an index: declared COLLATE NOCASE
};
using Columns = std::vector<Column>;

/// The columns of both, in this order.
inline Columns operator+(Columns first, const Columns& more) {
  first.insert(first.end(), more.begin(), more.end());
  return first;
}

/// The position of a column, found without regard to case. An unknown name throws, naming those there are.
int columnIndex(const Columns&, std::string_view name);

}  // namespace vmreport
