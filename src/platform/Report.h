#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// A named parameter of a report template and the values that the report is to use for it.
class ParameterField {
 public:
  /// Takes values of this kind; all numbers are one kind. Kind::Empty takes any value.
  explicit ParameterField(std::string_view name, Kind kind = Kind::Empty) : name_(name), kind_(kind) {}

  const std::string& Name() const { return name_; }
  const std::vector<Value>& CurrentValues() const { return values_; }
  void ClearCurrentValues() { values_.clear(); }
  /// Throws for a value of another kind.
  void AddCurrentValue(const Value& value);

 private:
  std::string name_;
  Kind kind_;
  std::vector<Value> values_;
};

/// The report that a host hands in to be prepared.
struct Report {
  std::vector<ParameterField> ParameterFields;
  /// Columns of the scratch table by which the template sorts its records, ascending.
  std::vector<std::string> RecordSortFields;
  /// For a host without templates: adds each field that is set, instead of passing over those that are not
  /// there.
  bool takesAllFields = false;
};

}  // namespace vmreport
