#pragma once

#include <string_view>
#include <vector>

#include "platform/Column.h"
#include "platform/Connection.h"

namespace vmreport {

/// A condition on the rows of a recordset: comparisons of a column with a value, joined by AND and OR, for
/// example "Typ = 5 AND Name <> NULL". ":name" takes a parameter. Only "= NULL" and "<> NULL" say anything
/// about a missing value.
class Criterion {
 public:
  Criterion() = default;  ///< fits every row, as an empty text does
  Criterion(std::string_view text, const Columns& columns, Parameters parameters);

  bool isEmpty() const { return alternatives_.empty(); }
  bool fits(const std::vector<Value>& row) const;

 private:
  struct Comparison {
    bool holds(const Value& field) const;

    int column;
    bool less, equal, greater;  // which orders of the field and the value the sign accepts
    Value value;
  };
  std::vector<std::vector<Comparison>> alternatives_;  // joined by OR; the comparisons of each by AND
};

}  // namespace vmreport
