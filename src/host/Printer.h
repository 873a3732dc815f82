#pragma once

#include <iosfwd>
#include <string>

#include "platform/Recordset.h"
#include "platform/Report.h"

namespace vmreport {

/// A value as a cell shows it. Fractions keep four decimals, or four digits when they are small: beyond them
/// stands the noise of Single arithmetic.
std::string writeValue(const Value&);

/// The fields of a report that were set, a row for each value.
Recordset fieldsOf(const Report&);

/// Prints the columns in use: aligned for people, or with commas for other programs.
class Printer {
 public:
  Printer(std::ostream& out, bool csv) : out_(out), csv_(csv) {}

  void print(Recordset rows) const;
  /// The report's fields and the rows that it left in the farm's scratch tables. With commas it is a single
  /// table: each row names its scratch table and ends with the fields, as the report's template sees them.
  void print(const Report&, Connection& farm) const;

 private:
  std::ostream& out_;
  const bool csv_;
};

}  // namespace vmreport
