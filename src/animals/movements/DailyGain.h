#pragma once

#include <functional>

#include "animals/movements/Herd.h"

namespace vmreport::movements {

// The daily gain that the weights in the journal show, in whole grams per head, from one of the movements on;
// 0 when they show none.

/// Of an animal, until it is weighed again. A carcass is converted with the yield of the sub-category in
/// which the animal is by then.
double GetFolgebewegungenEinzeltier(const Movements& movements, const BookedMovement& start,
                                    const std::function<double(const BookedMovement&)>& yieldOf);

/// Of a group, from its first animals or a weighed count to the next weighed count with no animal away, or
/// until it is empty.
double GetFolgebewegungenTiergruppe(const Movements& movements, const BookedMovement& start, double yield);

}  // namespace vmreport::movements
