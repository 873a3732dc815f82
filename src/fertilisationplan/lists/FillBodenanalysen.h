#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The parcels' soil analyses, and how much of the land they cover.
bool FillBodenanalysen(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
