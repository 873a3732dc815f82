#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The biodiversity areas, set against what the farm must have.
bool FillOELNoeklAusgleich(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
