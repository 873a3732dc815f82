#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "animals/records/AnimalCodes.h"
#include "platform/Value.h"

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

/// The heads on each pot after the movements booked so far. Inventories do not change them.
class Pots {
 public:
  /// Books the heads that come (positive) or go (negative). Those that go away leave the home pot and fill
  /// their own, and the other way round when they come back.
  void BuchenTopf(Pot pot, std::int32_t heads) {
    if (!heads_.has(pot)) return;
    if (isAway(pot)) heads_[pot] -= heads;
    heads_[isAway(pot) ? Pot::Home : pot] += heads;
  }

  std::int32_t Bestand(Pot pot) const { return heads_[pot]; }
  bool noneAway() const { return heads_[Pot::Summering] == 0 && heads_[Pot::BoardedOut] == 0; }
  bool areEmpty() const { return noneAway() && heads_[Pot::Home] == 0 && heads_[Pot::Foreign] == 0; }

 private:
  PerPot<std::int32_t> heads_;
};

}  // namespace vmreport::movements
