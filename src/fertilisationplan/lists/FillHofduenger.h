#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The farm's manure, and how much of it the plan spreads.
bool FillHofduenger(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
