#pragma once

#include <cstdint>

#include "host/Options.h"
#include "platform/Recordset.h"

namespace vmreport {

/// Has the component write the year's feature file and its Agroscope file, puts them into the folder of the
/// options and sends nothing. Returns their names and the farm's type. Throws an Error that says why, and
/// leaves no file, when anything is missing from them.
Recordset exportAccounts(std::int16_t year, const Options&);

}  // namespace vmreport
