#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The biodiversity areas: a row for each, each with the totals of the farm.
bool FillOELNoeklAusgleich(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
