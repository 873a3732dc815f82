#pragma once

#include <string>

#include "platform/sql/Scope.h"

namespace vmreport::sql {

/// The kind that holds the values of both; Empty when there is none.
Kind commonKind(Kind, Kind);

/// Writes expressions for SQLite as they mean in one scope.
class ExpressionWriter {
 public:
  explicit ExpressionWriter(const Scope& scope) : scope_(scope) {}

  /// As a condition: true is 1 or any other number but 0.
  Written condition(const Expression&);
  /// As a value: true is -1.
  Written value(const Expression&);
  /// A value that is true only for the rows where the condition holds: an aggregate sees no others.
  Written value(const Expression&, const std::string& condition);

  /// A value with the order of the language, if it can be a text.
  static std::string ordered(const Written&);

 private:
  Written operation(const Expression&);
  Written comparison(const Expression&);
  Written arithmetic(const Expression&);
  Written call(const Expression&);
  Written aggregate(const Expression&);
  Written subquery(const Expression&, bool inOrder);
  void checkCount(const Expression& call, int least, int most) const;

  const Scope& scope_;
  std::string filter_;  ///< for the rows that aggregates see
};

}  // namespace vmreport::sql
