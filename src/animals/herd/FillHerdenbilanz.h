#pragma once

#include "animals/movements/Segment.h"
#include "frame/Farm.h"

namespace vmreport::movements {

/// Writes the herd balance of a period's segments into dummyReportData. An error is left to the caller.
void FillHerdenbilanz(const Farm& farm, const Segments& segments, const Period& period, bool byGroup);

}  // namespace vmreport::movements
