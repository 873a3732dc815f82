#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The soil-cover check: how the open arable land is covered over winter.
bool FillBodenbedeckung(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
