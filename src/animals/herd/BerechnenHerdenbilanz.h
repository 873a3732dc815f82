#pragma once

#include "platform/Value.h"

namespace vmreport {

/// The herd balance of the whole farm, for each group or for all together. Its rows are those of
/// FillHerdenbilanz.cpp.
bool BerechnenHerdenbilanz(Date dBegin, Date dEnd, bool bGruppenresultate);

}  // namespace vmreport
