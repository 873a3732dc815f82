#pragma once

#include "animals/movements/Run.h"

namespace vmreport::movements {

/// Follows an animal that is recorded by itself from its first movement to the end of the period, and adds
/// its segments to the result. One ends with the next movement or with a change of sub-category; they follow
/// each other without a gap, but for the time after the animal has left for good.
void BerechnenEinzeltier(const Run& run, const Animal& animal);

}  // namespace vmreport::movements
