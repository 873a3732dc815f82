#pragma once

#include <cstdlib>
#include <optional>
#include <string>
#include <vector>

#include "animals/movements/BookedMovement.h"
#include "animals/movements/MovementKinds.h"
#include "animals/movements/Pots.h"
#include "animals/records/Period.h"

namespace vmreport::movements {

/// What the classification found for a segment. Code 0: no rule fits.
struct Subcategory {
  std::int32_t code = 0;
  std::string name, categoryName;
  double livestockUnit = 0;  ///< of one animal
  double dailyGain = 0;      ///< g per head
  double yield = 0;          ///< carcass weight in percent of the live weight
};

/// A stretch of days in which category, sub-category, heads, owner and pot stay the same. Its last day
/// belongs to the segment that follows, unless the period ends there.
///
/// The segments of an animal follow each other. Those of a group overlap and add up: an inventory, each
/// entry and each exit runs on until the next inventory, or until the owner's animals are all gone, an exit
/// with negative heads, days, weight and gain.
struct Segment {
  std::string id;             ///< shared by the segments of one animal or group
  std::int32_t sequence = 0;  ///< among those, from 1
  bool isOfAnimal = false;
  std::string animal, name;
  std::int32_t group = 0, sex = 0, category = 0;
  Subcategory subcategory;

  Date from, to;
  std::int32_t days = 0, heads = 0;
  float weight = 0;  ///< kg of all heads on the first day; 0 when unknown
  float gain = 0;    ///< kg
  Owner owner = Owner::NotStated;

  // The movement that it comes from.
  Date moved;
  Direction direction = Direction::None;
  bool continues = false;  ///< an earlier segment began with the movement
  std::int32_t kind = 0;   ///< see firstContinuedKind
  Currency value;          ///< 0 when it continues
  Pot pot = Pot::None;
  std::int32_t headsOnPot = 0;

  Currency worth;          ///< what the animals cost, or were last valued at
  bool isOpening = false;  ///< they were there, or away, when the period began
  /// The heads that come to the sub-category with it, or grow into it.
  std::int32_t joining = 0;

  // Groups only.
  bool isPastInventory = false;  ///< the animals are away, and those at home were counted or all gone since
  PerPot<bool> isSettled;        ///< the pot was counted or empty later on

  std::int32_t kindOfMovement() const { return kind % kindsOfMovement; }

  bool beginsWithEntry() const { return direction == Direction::Entry && !continues; }
  bool beginsWithExit() const { return direction == Direction::Exit && !continues; }
  /// Entering the stock that was there when the register began is no arrival.
  bool isArrival() const {
    return beginsWithEntry() && kind < firstContinuedKind && kindOfMovement() != Eingangsart::Anfangsbestand;
  }
  bool isDeparture() const { return beginsWithExit() && kind < firstContinuedKind; }

  std::int32_t headCount() const { return std::abs(heads); }
  float weightPerHead() const { return heads == 0 ? 0 : weight / static_cast<float>(heads); }
  double animalDays() const { return static_cast<double>(headCount()) * days; }
  double closingWeight() const { return weight == 0 ? 0 : static_cast<double>(weight) + gain; }

  /// For a segment on a pot of animals that are away: how many heads it puts there. Those of a group come
  /// back by a second segment that takes them off again; those of an animal by the end of the first.
  std::optional<std::int32_t> headsAway() const {
    if (!isAway(pot)) return {};
    if (!isOfAnimal) return -heads;
    return direction == Direction::Entry ? std::nullopt : std::optional(heads);
  }

  /// Whether its days are days on the farm, or for a group's exit days to take off them.
  bool countsOnFarm() const { return isOfAnimal ? pot != Pot::None && !headsAway() : !isPastInventory; }

  /// Whether it holds when that day ends.
  bool covers(Date day) const {
    const bool hasItsLastDay = std::abs(days) - daysBetween(from, to) == 1;
    return (!isBefore(day, from) && isBefore(day, to)) || (hasItsLastDay && isSameDay(to, day));
  }
  /// On the farm when the period begins, even if the animals leave on that day.
  bool isOpeningStock() const { return isOpening && countsOnFarm(); }
  /// On the farm when the period ends.
  bool isClosingStock(const Period& period) const { return covers(period.last) && countsOnFarm(); }
};

using Segments = std::vector<Segment>;

/// The segment that is being cut, with all that its classification asks about the animals.
struct typZwischenresultat : Segment {
  std::string animalNumber;
  Date born;
  double age = 0;  ///< days, on the first day
  std::vector<Date> calvings;
  OptionalDate cowSince;
  std::int32_t sucklingWeeks = 0;
  bool farmSellsMilk = false;
  double measuredGain = 0;  ///< g per head and day; 0 when there are no two weighings

  /// Ends the segment on that day, which counts when nothing follows.
  void endOn(Date day, bool isLast) {
    to = day;
    days = daysBetween(from, to) + (isLast ? 1 : 0);
    gain = toSingle(days * subcategory.dailyGain * heads / 1000);
  }
  /// The next segment begins where this one ends, with the weight that the animals have by then.
  void advance() {
    weight = weight > 0 ? weight + gain : 0;
    from = to;
  }
  void beginWith(const BookedMovement& movement) {
    moved = movement.date;
    heads = movement.GetAnzahlTiere();
    direction = movement.direction();
    continues = false;
    kind = movement.kind;
    value = movement.value;
    isOpening = false;
    joining = 0;
  }
  void continueMovement() {
    continues = true;
    kind = firstContinuedKind + kindOfMovement();
    value = {};
  }
};

}  // namespace vmreport::movements
