#pragma once

#include <span>
#include <vector>

#include "animals/movements/Pots.h"

namespace vmreport::movements {

/// When the books of a group's pots begin anew: the animals on the pot are counted, or all gone. What was
/// booked before no longer tells its stock. Those that are away are not counted.
class Closings {
 public:
  struct Closing {
    Date date;
    std::int32_t place;  ///< of the movement that closes the books
    bool isCount, isPartOfCount;

    bool ends(const BookedMovement& movement) const;
  };

  explicit Closings(std::span<const BookedMovement> movements);

  /// The first that ends what the movement booked on the pot; null when there is none.
  const Closing* next(Pot pot, const BookedMovement& movement) const;

 private:
  PerPot<std::vector<Closing>> closings_;
};

}  // namespace vmreport::movements
