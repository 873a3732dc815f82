#pragma once

#include <string>
#include <string_view>

#include "platform/Recordset.h"

namespace vmreport {

/// The rows as a data file holds them, with the columns that are in use. Rows of different kinds, which use
/// different columns, get headings of their own; what is the same in all rows stands beside the table's name.
std::string writeTable(std::string_view name, Recordset& rows);

}  // namespace vmreport
