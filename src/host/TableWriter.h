#pragma once

#include <string>
#include <string_view>

#include "platform/Recordset.h"

namespace vmreport {

/// The rows as a data file holds them, with the columns that are in use. Rows of different kinds, which use
/// different columns, get headings of their own; what is the same in all rows stands beside the table's name.
std::string writeTable(std::string_view name, Recordset& rows);

/// A value as a cell shows it. Fractions keep four decimals, or four digits when they are small: beyond them
/// stands the noise of Single arithmetic.
std::string writeValue(const Value&);

}  // namespace vmreport
