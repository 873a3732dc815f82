#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// What the plan spreads on each parcel crop; the last argument is one of Parzellenauswahl.
bool FillDuengerzufuhr(const std::string& Betriebsjahr, Byte SollIst, Byte AuswahlParzellen);

}  // namespace vmreport
