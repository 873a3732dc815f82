#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The nutrient balance, from what the animals excrete to what the farm may still take in.
bool FillSuisseBilanz(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
