#include "animals/movements/DailyGain.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <tuple>

#include "animals/movements/MovementKinds.h"

namespace vmreport::movements {

namespace {

bool areOneCorrection(const BookedMovement& a, const BookedMovement& b) {
  const auto whatItTells = [](const BookedMovement& line) {
    return std::tuple(line.isCarcassWeight, line.direction(), line.isPartOfCount());
  };
  if (whatItTells(a) != whatItTells(b)) return false;
  if (a.isPartOfCount()) return true;
  return a.kind == Ausgangsart::Korrektur && b.kind == Ausgangsart::Korrektur &&
         std::tie(a.category, a.date, a.birth) == std::tie(b.category, b.date, b.birth);
}

/// Hands out a movement and those after it. A correction that was entered in several lines counts as one.
class LookAhead {
 public:
  LookAhead(const Movements& movements, const BookedMovement& start)
      : unread_(std::ranges::partition_point(
            movements, [&](const BookedMovement& movement) { return isBefore(movement.date, start.date); })),
        end_(movements.end()) {
    readDay([&](const BookedMovement& movement) {
      return movement.isInventory() || movement.place >= start.place;
    });
    std::erase_if(day_, [&](const BookedMovement& movement) { return movement.place < start.place; });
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
      // Where one part of a count was not weighed, its animals weigh what the others do.
      if (movement.isPartOfCount() && movement.weight <= 0)
        movement.weight = lot->weight * movement.counted / lot->counted;
      if (movement.isPartOfCount() && lot->weight <= 0)
        lot->weight = movement.weight * lot->counted / movement.counted;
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

}  // namespace

double GetFolgebewegungenEinzeltier(const Movements& movements, const BookedMovement& start,
                                    const std::function<double(const BookedMovement&)>& yieldOf) {
  const auto weightOf = [&](const BookedMovement& movement) {
    return movement.weighedOrAssumed(movement.isCarcassWeight ? yieldOf(movement) : 0);
  };
  LookAhead ahead(movements, start);
  std::optional<BookedMovement> movement = ahead.next();
  if (weightOf(*movement) <= 0) return 0;
  Date previous = movement->date;
  double kilograms = 0, animalDays = 0;
  int sign = -1;  // the first weight is what the animal had already
  for (bool isStart = true; movement; movement = ahead.next(), isStart = false) {
    if (movement->entries <= 0 || movement->kind != Eingangsart::Inventar) {
      kilograms += sign * weightOf(*movement);
      animalDays +=
          sign * movement->GetAnzahlTiere() * static_cast<double>(daysBetween(previous, movement->date));
      previous = movement->date;
      sign = 1;
    }
    if (!isStart && weightOf(*movement) > 0) return gramsPerDay(kilograms, animalDays);
  }
  return 0;
}

/// Whoever comes or goes without a weight, or is found or missed by a count, grows like the last animals that
/// came or were counted with one: they count as if they had come or gone together with those.
double GetFolgebewegungenTiergruppe(const Movements& movements, const BookedMovement& start, double yield) {
  struct {
    Date day;
    double weight = 0;  // of one animal
  } last;
  double kilograms = 0, animalDays = 0;
  bool isWeighedAgain = false;  // what others weigh as they come tells no gain
  std::int32_t here = 0, away = 0;
  Date today = start.date;
  LookAhead ahead(movements, start);
  for (bool isStart = true; const auto movement = ahead.next(); isStart = false) {
    animalDays += static_cast<double>(here + away) * daysBetween(today, movement->date);
    today = movement->date;
    const std::int32_t heads = movement->GetAnzahlTiere();
    const double weight = movement->weighedOrAssumed(yield) / heads;
    const bool isCount = movement->direction() == Direction::None;
    const std::int32_t coming = isCount ? heads - here : movement->entries > 0 ? heads : -heads;
    here += coming;
    if (isAway(movement->pot)) {
      away -= coming;
    } else if (weight > 0 && (!isCount || isStart)) {
      kilograms -= coming * weight;
    } else if (last.weight > 0) {
      kilograms -= coming * last.weight;
      animalDays += static_cast<double>(coming) * daysBetween(last.day, today);
    } else {
      return 0;
    }
    if (weight > 0 && movement->direction() != Direction::Exit) last = {today, weight};
    if (weight > 0 && !isStart && movement->entries <= 0 && !isAway(movement->pot)) isWeighedAgain = true;

    if (here == 0 && away == 0) return isWeighedAgain ? gramsPerDay(kilograms, animalDays) : 0;
    if (isCount && !isStart && weight > 0 && away == 0)
      return gramsPerDay(kilograms + here * weight, animalDays);
  }
  return 0;
}

}  // namespace vmreport::movements
