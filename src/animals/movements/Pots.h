#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "animals/movements/BookedMovement.h"
#include "animals/records/Days.h"

namespace vmreport::movements {

inline constexpr std::array countedPots{Pot::Home, Pot::Summering, Pot::BoardedOut, Pot::Foreign};

/// Something for each pot. The code table can name a pot that there is not, which is an error.
template <class T>
class PerPot {
 public:
  static bool has(Pot pot) { return pot >= Pot::None && pot <= Pot::Foreign; }
  T& operator[](Pot pot) { return items_[indexOf(pot)]; }
  const T& operator[](Pot pot) const { return items_[indexOf(pot)]; }

 private:
  static std::size_t indexOf(Pot pot) {
    if (has(pot)) return static_cast<std::size_t>(pot);
    throw Error(Error::SubscriptOutOfRange,
                "A kind of movement books on pot " + toText(pot) + "; there are the pots 0 to 4");
  }

  std::array<T, 5> items_{};
};

/// Animals, and what they cost or were last valued at.
struct Lot {
  std::int32_t heads = 0;
  double value = 0;

  void add(const Lot& animals);
  /// Those that leave take their share of the value with them.
  Lot take(std::int32_t leaving);
};

/// The animals on each pot after the movements booked so far.
class Pots {
 public:
  struct Booking {
    Pot pot;
    Lot animals;
  };

  /// Books the animals that come, go or are counted. Those that go away leave the home pot and fill their
  /// own, and the other way round when they come back. Where more go than one owner has, the rest are the
  /// other's.
  std::vector<Booking> BuchenTopf(const BookedMovement& movement);

  std::int32_t Bestand(Pot pot) const { return lots_[pot].heads; }
  bool noneAway() const { return Bestand(Pot::Summering) == 0 && Bestand(Pot::BoardedOut) == 0; }
  bool areEmpty() const { return noneAway() && Bestand(Pot::Home) == 0 && Bestand(Pot::Foreign) == 0; }

 private:
  Booking come(const BookedMovement& entry);
  std::vector<Booking> leave(const BookedMovement& exit);
  std::vector<Booking> count(const BookedMovement& inventory);

  PerPot<Lot> lots_;
  // Of the last count: what it found, and what it has not found.
  PerPot<Lot> found_, missing_;
  OptionalDate countedInParts_;
};

}  // namespace vmreport::movements
