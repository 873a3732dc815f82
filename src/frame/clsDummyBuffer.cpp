#include "frame/clsDummyBuffer.h"

namespace vmreport {

void clsDummyBuffer::WriteField(std::string_view name, const Value& value) {
  if (written_.contains(name)) beginRow();
  written_.emplace(name);
  if (!value.isMissing()) table_.set(row_, name, value);
}

void clsDummyBuffer::CarryField(std::string_view name, const Value& value) {
  if (carriedNames_.contains(name)) {
    beginRow();
    carriedNames_.clear();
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
}

void clsDummyBuffer::Save() {
  table_.set(row_, "n11", hasGroup_);
  table_.add(row_);
  hasGroup_ = false;
}

}  // namespace vmreport
