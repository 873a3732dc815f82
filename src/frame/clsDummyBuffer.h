#pragma once

#include <set>
#include <string>
#include <string_view>

#include "frame/ScratchTable.h"

namespace vmreport {

/// Writes the scratch table "dummy" field by field. A field that is written a second time begins the next
/// row. Carried fields, those of a group, are repeated in all rows that follow; column n11 is True in the row
/// in which they were written.
class clsDummyBuffer {
 public:
  /// Null and Omitted leave the field as it is, but count as written.
  void WriteField(std::string_view name, const Value& value);
  void CarryField(std::string_view name, const Value& value);
  /// Saves the last row, once. Without this call it is lost.
  void Save();

 private:
  using Names = std::set<std::string, std::less<>>;
  void beginRow();

  ScratchTable table_{"dummy"};
  ScratchTable::Row row_ = table_.newRow();
  ScratchTable::Row carried_ = table_.newRow();
  Names written_, carriedNames_;
  bool hasGroup_ = false;
  bool saved_ = false;
};

}  // namespace vmreport
