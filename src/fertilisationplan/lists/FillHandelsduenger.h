#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The mineral fertilisers that the plan needs, and what they cost.
bool FillHandelsduenger(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
