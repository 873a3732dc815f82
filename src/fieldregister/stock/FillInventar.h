#pragma once

#include "platform/Report.h"

namespace vmreport {

/// The stock of one type of product over a year. The template is told to sort by product name.
bool FillInventar(Date StichDatum, std::int32_t ProductTyp, Report& Report);

}  // namespace vmreport
