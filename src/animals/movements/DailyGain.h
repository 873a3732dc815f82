#pragma once

#include "animals/movements/Herd.h"

namespace vmreport::movements {

// The daily gain that the weights in the journal show, in whole grams per head, from one of the movements on;
// 0 when they show none.

/// Of an animal, until it is weighed again. The yield is that of its sub-category, for carcass weights.
double GetFolgebewegungenEinzeltier(const Movements& movements, const BookedMovement& start, double yield);

/// Of a group, from its first animals or a weighed count to the next weighed count with no animal away, or
/// until it is empty.
double GetFolgebewegungenTiergruppe(const Movements& movements, const BookedMovement& start, double yield);

}  // namespace vmreport::movements
