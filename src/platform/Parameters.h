#pragma once

#include <initializer_list>
#include <span>
#include <string_view>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// The value of ":name" in a statement or a criterion. It is bound, never written into the text.
struct Parameter {
  Parameter(std::string_view name, Value value) : name(name), value(std::move(value)) {}

  std::string_view name;
  Value value;
};

/// The parameters of one call, which they do not outlive:  {{"crop", id}, {"from", firstDay}}.
class Parameters {
 public:
  Parameters() = default;
  Parameters(std::initializer_list<Parameter> named) : Parameters(named.begin(), named.size()) {}
  Parameters(const std::vector<Parameter>& named) : Parameters(named.data(), named.size()) {}
  /// For a statement that a program writes, such as the insert of a whole row: its "?" from left to right.
  Parameters(const std::vector<Value>& row) : row_(row) {}

  /// These, and behind them values that hold unless one of these has their name.
  Parameters over(std::span<const Parameter> standing) const;

  /// The value of ":name" or of "?1". One that was not given throws.
  const Value& operator[](std::string_view mark) const;

 private:
  Parameters(const Parameter* named, std::size_t size) : named_(named, size) {}

  std::span<const Parameter> named_, standing_;
  std::span<const Value> row_;
};

/// Numbers or texts as the one parameter of "Kategorie IN :categories". No value is in an empty list.
Value listOf(const std::vector<Value>& values);

/// The items of a selection as dialogs and hosts write it: "1,5,12" or "'P1','P2'". Anything else throws.
std::vector<Value> itemsOf(std::string_view selection);

}  // namespace vmreport
