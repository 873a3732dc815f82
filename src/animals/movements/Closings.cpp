#include "animals/movements/Closings.h"

#include <algorithm>

namespace vmreport::movements {

/// The lines of a correction add up, so that none ends another of its day.
bool Closings::Closing::ends(const BookedMovement& movement) const {
  if (!isCount) return movement.place <= place;
  const bool isSameCount = isPartOfCount && movement.isPartOfCount() && isSameDay(date, movement.date);
  return movement.place < place && !isSameCount;
}

Closings::Closings(std::span<const BookedMovement> movements) {
  Pots pots;
  for (const BookedMovement& movement : movements) {
    pots.BuchenTopf(movement);
    for (const Pot pot : countedPots) {
      std::vector<Closing>& closings = closings_[pot];
      if (movement.isInventory() && !isAway(pot)) {
        // A pot that was empty for a while before a count, or between two lines of it, does not matter to it.
        while (!closings.empty() && !closings.back().isCount &&
               isSameDay(closings.back().date, movement.date))
          closings.pop_back();
        closings.push_back({movement.date, movement.place, true, movement.isPartOfCount()});
      }
      if (pots.Bestand(pot) == 0) closings.push_back({movement.date, movement.place, false, false});
    }
  }
}

const Closings::Closing* Closings::next(Pot pot, const BookedMovement& movement) const {
  const std::vector<Closing>& closings = closings_[pot];
  const auto after = std::ranges::partition_point(
      closings, [&](const Closing& closing) { return closing.place < movement.place; });
  const auto found =
      std::find_if(after, closings.end(), [&](const Closing& closing) { return closing.ends(movement); });
  return found == closings.end() ? nullptr : &*found;
}

}  // namespace vmreport::movements
