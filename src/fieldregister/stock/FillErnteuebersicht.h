#pragma once

#include "platform/Value.h"

namespace vmreport {

/// The harvest of a period, per crop or per parcel.
bool FillErnteuebersicht(Date BeginDate, Date EndDate, std::int32_t OptionParzelleKultur);

}  // namespace vmreport
