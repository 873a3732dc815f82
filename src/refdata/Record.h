#pragma once

#include <string_view>

#include "platform/Recordset.h"

namespace vmreport {

/// What a column holds where the database has nothing: the empty text, else 0.
inline Value emptyValue(Kind kind) {
  return kind == Kind::Text ? Value("") : Value(0);
}

/// The first row of a statement, kept to answer for its columns. Without a row every value is missing.
class Record : public RowReader<Record> {
 public:
  Record() = default;
  explicit Record(Recordset rows) : row_(std::move(rows)) {}

  bool exists() const { return row_.State() == Connection::Opened && !row_.Eof(); }
  Value operator[](std::string_view column) const { return exists() ? row_[column] : Value(); }

 private:
  Recordset row_;
};

}  // namespace vmreport
