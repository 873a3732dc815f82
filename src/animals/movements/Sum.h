#pragma once

#include <optional>

#include "platform/Value.h"

namespace vmreport::movements {

/// A figure of a report that stays empty until something is added: "no entries" is not printed as 0.
class Sum {
 public:
  Sum() = default;
  explicit Sum(double value) : value_(value) {}

  void operator+=(double value) { value_ = orZero() + value; }
  void operator-=(double value) { value_ = orZero() - value; }

  bool isEmpty() const { return !value_; }
  double orZero() const { return value_.value_or(0); }
  operator Value() const { return value_ ? Value(*value_) : Value(Null); }

  Sum times(double factor) const { return value_ ? Sum(*value_ * factor) : Sum(); }
  /// Empty for a divisor of 0.
  Sum per(double divisor) const { return value_ && divisor != 0 ? Sum(*value_ / divisor) : Sum(); }

 private:
  std::optional<double> value_;
};

}  // namespace vmreport::movements
