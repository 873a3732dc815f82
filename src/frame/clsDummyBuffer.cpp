/*
 * Fields gather in row_, which reaches the table when the next row begins or Save is called;
 * carried_ is the template for each new row.
 */
#include "frame/clsDummyBuffer.h"

namespace vmreport {

void clsDummyBuffer::WriteField(std::string_view name, const Value& value) {
  if (saved_ || written_.contains(name)) beginRow();
  written_.emplace(name);
  if (!value.isNull() && value.kind() != Kind::Omitted) table_.set(row_, name, value);
}

void clsDummyBuffer::CarryField(std::string_view name, const Value& value) {
  // Carrying A=1, B=2, A=3 saves a row at the third call; B stays 2 in the new one.
  if (carriedNames_.contains(name)) {
    beginRow();
    carriedNames_.clear();
  } else if (saved_) {
    beginRow();
  }
  carriedNames_.emplace(name);
  table_.set(carried_, name, value);
  table_.set(row_, name, value);
  hasGroup_ = true;
}

void clsDummyBuffer::beginRow() {
  Save();
  row_ = carried_;
  written_.clear();
  hasGroup_ = saved_ = false;
}

void clsDummyBuffer::Save() {
  if (saved_) return;
  table_.set(row_, "n11", hasGroup_);
  table_.add(row_);
  saved_ = true;
}

}  // namespace vmreport
