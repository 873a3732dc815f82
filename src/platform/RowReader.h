#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "platform/Value.h"

namespace vmreport {

/// Runs a conversion; its error says which column, or which statement, it was about.
template <class Conversion>
auto inColumn(std::string_view column, Conversion conversion) {
  try {
    return conversion();
  } catch (const Error& error) {
    throw Error(error.number(), error.what() + (" in \"" + std::string(column) + '"'));
  }
}

/// Reads the fields of a row as the type that the name says. A missing value is 0, False, the empty text or
/// day 0, unless has() is asked first or another fallback is given.
template <class Row>
class RowReader {
 public:
  /// Whether there is something to read: not Null and not the empty text.
  bool has(std::string_view column) const { return !isBlank(row()[column]); }

  double number(std::string_view column, double fallback = 0) const { return read(column, fallback); }
  float single(std::string_view column) const { return read<float>(column); }
  std::int32_t whole(std::string_view column) const { return read<std::int32_t>(column); }
  Currency money(std::string_view column) const { return read<Currency>(column); }
  bool flag(std::string_view column) const { return read<bool>(column); }
  Date date(std::string_view column) const { return read<Date>(column); }
  std::string text(std::string_view column) const { return read<std::string>(column); }
  template <class Enum>
  Enum code(std::string_view column) const {
    return static_cast<Enum>(whole(column));
  }

 private:
  const Row& row() const { return static_cast<const Row&>(*this); }

  template <class T>
  T read(std::string_view column, T fallback = {}) const {
    const Value& value = row()[column];
    return inColumn(column, [&] { return valueOr<T>(value, fallback); });
  }
};

}  // namespace vmreport
