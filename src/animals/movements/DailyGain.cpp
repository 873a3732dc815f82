#include "animals/movements/DailyGain.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <tuple>

#include "animals/movements/MovementKinds.h"

namespace vmreport::movements {

namespace {

bool areOneCorrection(const BookedMovement& a, const BookedMovement& b) {
  return a.kind == Ausgangsart::Korrektur && b.kind == Ausgangsart::Korrektur &&
         std::tie(a.category, a.date, a.birth, a.isCarcassWeight) ==
             std::tie(b.category, b.date, b.birth, b.isCarcassWeight);
}

/// Hands out a movement and those after it. A correction that was entered in several lines counts as one.
class LookAhead {
 public:
  LookAhead(const Movements& movements, const BookedMovement& start)
      : unread_(std::ranges::partition_point(
            movements, [&](const BookedMovement& movement) { return isBefore(movement.date, start.date); })),
        end_(movements.end()) {
    readDay([&](const BookedMovement& movement) {
      return movement.isInventory() || movement.runningNumber >= start.runningNumber;
    });
    std::erase_if(
        day_, [&](const BookedMovement& movement) { return movement.runningNumber < start.runningNumber; });
  }

  std::optional<BookedMovement> next() {
    if (day_.empty() && unread_ != end_) readDay([](const BookedMovement&) { return true; });
    if (day_.empty()) return {};
    BookedMovement movement = std::move(day_.front());
    day_.pop_front();
    return movement;
  }

 private:
  template <class Test>
  void readDay(Test counts) {
    for (const Date day = unread_->date; unread_ != end_ && isSameDay(unread_->date, day); ++unread_) {
      if (counts(*unread_)) add(*unread_);
    }
  }

  /// The lines of a correction stand in the place of the last.
  void add(BookedMovement movement) {
    const auto lot = std::ranges::find_if(
        day_, [&](const BookedMovement& other) { return areOneCorrection(other, movement); });
    if (lot != day_.end()) {
      movement.entries += lot->entries;
      movement.exits += lot->exits;
      movement.counted += lot->counted;
      movement.weight += lot->weight;
      movement.pot = std::max(movement.pot, lot->pot);
      day_.erase(lot);
    }
    day_.push_back(std::move(movement));
  }

  Movements::const_iterator unread_, end_;
  std::deque<BookedMovement> day_;
};

double gramsPerDay(double kilograms, double animalDays) {
  return animalDays == 0 ? 0 : std::trunc(kilograms * 1000 / animalDays + 0.49);
}

/// The movements of a group up to the next after which its stock is known; none when there is no such.
Movements SuchenNaechsteInventur(LookAhead ahead, Pots pots) {
  Movements stretch{*ahead.next()};
  while (const auto movement = ahead.next()) {
    stretch.push_back(*movement);
    movement->bookOn(pots);
    if (isStockKnown(*movement, pots)) return stretch;
  }
  return {};
}

/// 1 when the movement brings weight into the group, -1 when it takes weight out, else 0. A count amid the
/// stretch was made while animals were away, and does not tell what the whole group weighs.
int effectOnWeight(const BookedMovement& movement, const Movements& stretch) {
  switch (movement.direction()) {
    case Direction::Entry:
      return isNeutralEntry(movement.kind) ? 0 : 1;
    case Direction::Exit:
      return isNeutralExit(movement.kind) ? 0 : -1;
    default:
      if (&movement == &stretch.front()) return 1;
      return movement.isInventory() && &movement != &stretch.back() ? 0 : -1;
  }
}

}  // namespace

double GetFolgebewegungenEinzeltier(const Movements& movements, const BookedMovement& start, double yield) {
  LookAhead ahead(movements, start);
  std::optional<BookedMovement> movement = ahead.next();
  Date previous = movement->date;
  double kilograms = 0, animalDays = 0;
  int sign = -1;  // the first weight is what the animal had already
  for (bool isStart = true; movement; movement = ahead.next(), isStart = false) {
    if (movement->entries <= 0 || movement->kind != Eingangsart::Inventar) {
      kilograms += sign * movement->weighedOrAssumed(yield);
      animalDays +=
          sign * movement->GetAnzahlTiere() * static_cast<double>(daysBetween(previous, movement->date));
      previous = movement->date;
      sign = 1;
    }
    if (!isStart && movement->weighedOrAssumed(yield) > 0) return gramsPerDay(kilograms, animalDays);
  }
  return 0;
}

double GetFolgebewegungenTiergruppe(const Movements& movements, const BookedMovement& start, Pots pots,
                                    double yield) {
  const Movements stretch = SuchenNaechsteInventur(LookAhead(movements, start), pots);
  double kilograms = 0, animalDays = 0;
  for (const BookedMovement& movement : stretch) {
    const double effect = effectOnWeight(movement, stretch);
    kilograms -= effect * movement.weighedOrAssumed(yield);
    animalDays += effect * movement.GetAnzahlTiere() * daysBetween(movement.date, stretch.back().date);
  }
  return gramsPerDay(kilograms, animalDays);
}

}  // namespace vmreport::movements
