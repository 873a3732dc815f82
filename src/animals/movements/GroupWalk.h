#pragma once

#include "animals/movements/Run.h"

namespace vmreport::movements {

/// Follows a group from the last time before the period at which its stock was known, and adds its segments
/// to the result. Those of each movement run on until the next inventory, so that the animals of a day are
/// the last inventory, plus the entries, less the exits. Those of animals that are away run on past it.
void BerechnenTiergruppe(const Run& run, const Group& group);

}  // namespace vmreport::movements
