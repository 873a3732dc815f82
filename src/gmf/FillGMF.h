#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The rows of the report "GMF". False, with a last error, when they are incomplete.
bool FillGMF(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
