#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The parcels with their crops.
bool FillParzellenliste(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
