#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The soil-cover check: a row for each part of an open arable parcel, each with the legend and the totals.
bool FillBodenbedeckung(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
