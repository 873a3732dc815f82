#pragma once

#include <cstdint>
#include <string>

#include "animals/records/AnimalCodes.h"
#include "platform/Value.h"

namespace vmreport::movements {

enum class Direction : std::int16_t { None = 0, Entry = 1, Exit = 2 };

/// A line of the journal as the calculation needs it: with what the code tables say about its kind and its
/// category, and without what only the lists print (Movement).
struct BookedMovement {
  std::string animal;  ///< empty for a movement of a whole group
  std::int32_t group = 0;
  std::int32_t category = 0;
  Date date;
  std::int32_t place = 0;  ///< in the whole journal, which goes by time, then running number
  std::string birth;       ///< the calving that a newborn comes from
  std::int32_t entries = 0, exits = 0, counted = 0;
  std::int32_t kind = 0;  ///< an Eingangsart when there are entries, else an Ausgangsart
  double weight = 0;      ///< kg of all heads
  bool isCarcassWeight = false;
  Currency value;

  Pot pot = Pot::None;
  Owner owner = Owner::NotStated;
  bool isForGood = false;  ///< the animals have left and are no longer counted anywhere

  double categoryYield = 0;  ///< carcass weight in percent of the live weight
  double birthWeight = 0;    ///< kg of a newborn of the category
  std::int32_t sucklingWeeks = 0;

  Direction direction() const {
    return entries > 0 ? Direction::Entry : exits > 0 ? Direction::Exit : Direction::None;
  }
  bool isInventory() const { return direction() == Direction::None && counted > 0; }
  /// A count that is entered as a correction may have several lines on its day, which add up.
  bool isPartOfCount() const { return isInventory() && kind == Ausgangsart::Korrektur; }
  bool isBirth() const { return entries > 0 && kind == Eingangsart::Geburt; }
  /// Newborns that nobody weighed are taken to weigh what those of their category do.
  bool isUnweighedBirth() const { return isBirth() && weight <= 0 && birthWeight > 0; }

  /// A line that names no number is about one animal.
  std::int32_t GetAnzahlTiere() const {
    return entries > 0 ? entries : exits > 0 ? exits : counted > 0 ? counted : 1;
  }

  /// The recorded weight as that of the living animals; 0 when there is none.
  float GetLebendgewicht(double subcategoryYield) const {
    constexpr double usualYield = 50;
    if (weight <= 0) return 0;
    const double yield = subcategoryYield > 0 ? subcategoryYield
                         : categoryYield > 0  ? categoryYield
                                              : usualYield;
    return toSingle(isCarcassWeight ? weight * 100 / yield : weight);
  }
  double weighedOrAssumed(double subcategoryYield) const {
    return isUnweighedBirth() ? birthWeight * entries : GetLebendgewicht(subcategoryYield);
  }
};

}  // namespace vmreport::movements
