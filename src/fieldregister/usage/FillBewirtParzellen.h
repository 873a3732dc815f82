#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The parcels with their plots: for Sortierung 1 by name, for 2 by municipality.
bool FillBewirtParzellen(const std::string& Betriebsjahr, Byte SollIst, std::int32_t Sortierung);

}  // namespace vmreport
