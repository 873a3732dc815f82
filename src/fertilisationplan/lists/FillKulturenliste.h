#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The crops with their areas, yields and shares of the arable land.
bool FillKulturenliste(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
