#pragma once

#include "animals/movements/Run.h"

namespace vmreport::movements {

/// Follows a group from its first movement to the end of the period, and adds its segments to the result.
/// Those of each movement run on until the next inventory, or until all animals of the owner are gone, so
/// that the animals of a day are the last inventory, plus the entries, less the exits. Those of animals that
/// are away run on until all are back.
void BerechnenTiergruppe(const Run& run, const Group& group);

}  // namespace vmreport::movements
