/*
 * Keeps heads and value for each pot and turns a movement into the bookings it causes. BuchenTopf
 * sends entries to come, exits to leave and the rest to count. Each of them works on what the
 * earlier movements left on the pots, so movements must be booked in their order.
 */
#include "animals/movements/Pots.h"

#include <algorithm>

namespace vmreport::movements {

void Lot::add(const Lot& animals) {
  heads += animals.heads;
  value += animals.value;
}

// Of 4 heads worth 800, 3 take 600 along. If 5 leave, all 800 go and the lot stands at -1 head
// with no value, so a shortage stays visible.
Lot Lot::take(std::int32_t leaving) {
  const double share = heads > 0 ? value * std::min(leaving, heads) / heads : 0;
  add({-leaving, -share});
  return {leaving, share};
}

std::vector<Pots::Booking> Pots::BuchenTopf(const BookedMovement& movement) {
  if (!lots_.has(movement.pot)) return {{movement.pot, {movement.GetAnzahlTiere()}}};
  if (movement.direction() == Direction::Entry) return {come(movement)};
  return movement.direction() == Direction::Exit ? leave(movement) : count(movement);
}

Pots::Booking Pots::come(const BookedMovement& entry) {
  Lot coming{entry.entries, toDouble(entry.value)};
  if (isAway(entry.pot)) {
    const Lot back = lots_[entry.pot].take(entry.entries);
    if (coming.value == 0) coming.value = back.value;
  }
  lots_[isAway(entry.pot) ? Pot::Home : entry.pot].add(coming);
  return {entry.pot, coming};
}

std::vector<Pots::Booking> Pots::leave(const BookedMovement& exit) {
  if (isAway(exit.pot) || exit.pot == Pot::None) {
    const Lot leaving = lots_[isAway(exit.pot) ? Pot::Home : exit.pot].take(exit.exits);
    if (isAway(exit.pot)) lots_[exit.pot].add(leaving);
    return {{exit.pot, leaving}};
  }
  const Pot other = exit.pot == Pot::Foreign ? Pot::Home : Pot::Foreign;
  // With 3 animals on the exit's pot and 4 on the other, an exit of 5 takes 3 and 2. With only 1
  // on the other it takes 4 and 1, and the exit's pot falls to -1.
  const std::int32_t lacking = exit.exits - std::max(Bestand(exit.pot), 0);
  const std::int32_t ofOther = std::clamp(lacking, 0, std::max(Bestand(other), 0));
  std::vector<Booking> bookings;
  if (exit.exits > ofOther) bookings.push_back({exit.pot, lots_[exit.pot].take(exit.exits - ofOther)});
  if (ofOther > 0) bookings.push_back({other, lots_[other].take(ofOther)});
  return bookings;
}

/// The count takes the place of the books. The farm owns at most as many animals as it had by them, the
/// others are other people's. The lines of a correction add up, and what was booked between them is counted,
/// too.
std::vector<Pots::Booking> Pots::count(const BookedMovement& inventory) {
  const bool goesOn =
      inventory.isPartOfCount() && countedInParts_ && isSameDay(*countedInParts_, inventory.date);
  countedInParts_ = inventory.isPartOfCount() ? OptionalDate(inventory.date) : OptionalDate();
  if (!goesOn) found_ = missing_ = {};

  std::vector<Booking> bookings;
  std::int32_t heads = inventory.counted;
  for (const Pot pot : {Pot::Home, Pot::Foreign}) {
    // Found heads are on the pot already, so only what was booked since joins the missing ones.
    // With 10 at home, parts of 4 and 5 leave 6 and then 1 missing.
    missing_[pot].add({Bestand(pot) - found_[pot].heads, lots_[pot].value - found_[pot].value});
    const std::int32_t here = pot == Pot::Home ? std::clamp(missing_[pot].heads, 0, heads) : heads;
    Lot counted = missing_[pot].take(here);
    // A stated value is split by heads: 12 counted for 2400, 10 of them at home, give 2000 and
    // 400.
    if (toDouble(inventory.value) != 0) counted.value = toDouble(inventory.value) * here / inventory.counted;
    found_[pot].add(counted);
    lots_[pot] = found_[pot];
    if (here > 0) bookings.push_back({pot, counted});
    heads -= here;
  }
  return bookings;
}

}  // namespace vmreport::movements
