#pragma once

#include "animals/movements/Herd.h"

namespace vmreport::movements {

// The daily gain that the weights in the journal show, in whole grams per head, from one of the movements on;
// 0 when they show none. The yield is that of the sub-category, for carcass weights.

/// Of an animal, until it is weighed again.
double GetFolgebewegungenEinzeltier(const Movements& movements, const BookedMovement& start, double yield);

/// Of a group, until its stock is known again. The pots are those after the start.
double GetFolgebewegungenTiergruppe(const Movements& movements, const BookedMovement& start, Pots pots,
                                    double yield);

/// Whether the stock of a group is known after this movement: it was counted with no animal away, or is
/// empty.
inline bool isStockKnown(const BookedMovement& movement, const Pots& pots) {
  return movement.isInventory() ? pots.noneAway() : pots.areEmpty();
}

}  // namespace vmreport::movements
