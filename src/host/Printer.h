#pragma once

#include <iosfwd>
#include <string_view>

#include "platform/Recordset.h"
#include "platform/Report.h"

namespace vmreport {

/// The fields of a report that were set, a row for each value.
Recordset fieldsOf(const Report&);

/// Prints the columns in use: as a data file, which people can read, or with commas for other programs.
class Printer {
 public:
  Printer(std::ostream& out, bool csv) : out_(out), csv_(csv) {}

  void print(std::string_view name, Recordset rows) const;
  /// The report's fields and the rows that it left in the farm's scratch tables. With commas it is a single
  /// table: each row names its scratch table and ends with the fields, as the report's template sees them.
  void print(const Report&, Connection& farm) const;

 private:
  std::ostream& out_;
  const bool csv_;
};

}  // namespace vmreport
