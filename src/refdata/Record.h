#pragma once

#include <string>

#include "platform/Recordset.h"

namespace vmreport {

/// What a column holds where the database has nothing: the empty text, else 0.
inline Value emptyValue(Kind kind) {
  return kind == Kind::Text ? Value("") : Value(0);
}

/// The first row of a statement, kept to answer for its columns. Where it has no value, and where there is no
/// row, a number is 0 and a text empty.
class Record {
 public:
  Record() = default;
  explicit Record(Recordset rows) : row_(std::move(rows)) {}
  Record(Connection& database, std::string_view statement, Parameters parameters)
      : row_(database, statement, parameters) {}

  bool exists() const { return row_.State() == Connection::Opened && !row_.Eof(); }
  Value operator[](const char* column) const { return exists() ? row_[column] : Value(); }
  double number(const char* column) const { return valueOr((*this)[column], 0.0); }
  std::string text(const char* column) const { return valueOr((*this)[column], ""); }

 private:
  Recordset row_;
};

}  // namespace vmreport
