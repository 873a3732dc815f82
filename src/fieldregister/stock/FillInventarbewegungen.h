#pragma once

#include "platform/Value.h"

namespace vmreport {

/// The stock movements of one type of product in a period.
bool FillInventarbewegungen(Date BeginDate, Date EndDate, std::int32_t ProductTyp);

}  // namespace vmreport
