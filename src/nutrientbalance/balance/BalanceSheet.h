#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "platform/Recordset.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

/// Some fields of a row of the balance. A column rounds what it is given to its own kind.
class BalanceFields {
 public:
  using Field = std::pair<std::string_view, Value>;

  BalanceFields() = default;
  BalanceFields(std::initializer_list<Field> fields) : fields_(fields) {}

  BalanceFields& set(std::string_view column, const Value& value);
  BalanceFields& set(const NutrientColumns& columns, const Nutrients& values);

  const std::vector<Field>& all() const { return fields_; }

 private:
  std::vector<Field> fields_;
};

/// The rows of the nutrient balance or the forage test, in the numbered columns that its template reads.
/// Their ID says what they are; what a row leaves out is Null.
class BalanceSheet {
 public:
  /// How many columns n, dbl and sgl there are.
  struct Width {
    int wholes, doubles, singles;
  };
  explicit BalanceSheet(Width width);

  void add(const char* id, const BalanceFields& fields);

  /// Pairs of a column and the column of a list from which it is copied.
  using Mapping = std::initializer_list<std::pair<std::string_view, std::string_view>>;
  /// A row for each of the list's. All repeat the totals, so that the template can print them from any.
  void copy(const char* id, Recordset list, Mapping fields, const BalanceFields& totals = {});

  Recordset Clone() const { return rows_.Clone(); }

 private:
  Recordset rows_;
};

}  // namespace vmreport
