#include "animals/movements/GroupWalk.h"

#include <algorithm>
#include <map>
#include <span>
#include <tuple>

#include "animals/movements/Closings.h"
#include "animals/movements/DailyGain.h"
#include "animals/movements/SegmentWriter.h"

namespace vmreport::movements {

namespace {

using Journal = std::span<const BookedMovement>;
using Closing = Closings::Closing;

/// The period opens after this place in the journal: with the last count of its first day, or else before
/// that day.
std::int32_t openingPlace(Journal movements, const Period& period) {
  std::int32_t place = 0;
  for (const BookedMovement& movement : movements) {
    const bool isFirstCount = movement.isInventory() && isSameDay(movement.date, period.first);
    if (period.startsAfter(movement.date) || isFirstCount) place = movement.place;
  }
  return place;
}

/// The segments of an exit take their heads, days, weight, gain and worth off those of the others.
Segment SetzenVorzeichen(Segment segment, bool isExit) {
  if (!isExit) return segment;
  segment.heads = -segment.heads;
  segment.joining = -segment.joining;
  segment.days = -segment.days;
  segment.weight = 0 - segment.weight;
  segment.gain = 0 - segment.gain;
  segment.worth = toCurrency(-toDouble(segment.worth));
  return segment;
}

class GroupWalk {
 public:
  GroupWalk(const Run& run, const Group& group, Journal movements)
      : run_(run),
        group_(group),
        writer_(run.result, run.period),
        closings_(movements),
        opening_(openingPlace(movements, run.period)) {
    segment_.group = group.number;
    segment_.name = group.name;
    segment_.sex = group.sex;
    segment_.animal = movements.front().animal;
    segment_.calvings = GetGeburtMutter(run.farm, segment_.animal);
    segment_.farmSellsMilk = run.farmSellsMilk;
  }

  void follow(const BookedMovement& movement) {
    const bool startsAfresh = pots_.areEmpty();
    const std::vector<Pots::Booking> bookings = pots_.BuchenTopf(movement);
    if (startsAfresh || (movement.isInventory() && movement.weight > 0 && pots_.noneAway())) {
      const double yield = run_.classifier.yieldOf(movement.category, yearOf(movement.date));
      segment_.measuredGain = GetFolgebewegungenTiergruppe(group_.movements, movement, yield);
    }
    if (startsAfresh) weighed_.reset();

    for (const Pots::Booking& booking : bookings) {
      farmsEnd_ = closings_.next(booking.pot == Pot::Foreign ? Pot::Foreign : Pot::Home, movement);
      staysEnd_ = isAway(booking.pot) ? closings_.next(booking.pot, movement) : nullptr;
      if (!reachesPeriod(booking.pot)) continue;
      takeOver(movement, booking);
      if (segment_.category != movement.category) passThroughCategoryOfDam(movement);
      writeSegments();
    }
    if (movement.exits <= 0 && movement.weighedOrAssumed(0) > 0) remember(movement);
  }

 private:
  bool reachesPeriod(Pot pot) const {
    const auto isOver = [&](const Closing* end) { return end && run_.period.startsAfter(end->date); };
    return !isOver(farmsEnd_) || (isAway(pot) && !isOver(staysEnd_));
  }

  void takeOver(const BookedMovement& movement, const Pots::Booking& booking) {
    segment_.beginWith(movement);
    segment_.from = movement.date;
    segment_.heads = booking.animals.heads;
    const double share = static_cast<double>(segment_.heads) / movement.GetAnzahlTiere();
    segment_.value = toCurrency(toDouble(movement.value) * share);
    segment_.worth = toCurrency(booking.animals.value);
    segment_.pot = booking.pot;
    segment_.owner = booking.pot == movement.pot ? movement.owner : Owner::NotStated;
    segment_.headsOnPot = pots_.Bestand(booking.pot);
    for (const Pot pot : countedPots) segment_.isSettled[pot] = closings_.next(pot, movement) != nullptr;
    segment_.isPastInventory = false;
    hasOpened_ = movement.place > opening_;
    weigh(movement, share);
    segment_.category = run_.herd.GetTierkategorieMutter(movement);
    if (movement.isBirth()) segment_.born = movement.date;
  }

  /// Animals that nobody weighed weigh what the last ones that came or were counted with a weight do by then.
  void weigh(const BookedMovement& movement, double share) {
    segment_.subcategory.dailyGain = 0;  // not that of the animals before them
    if (weighed_ && !movement.isBirth() && (movement.weight <= 0 || movement.isCarcassWeight)) {
      growUntil(movement.date);
      segment_.subcategory = weighed_->subcategory;
    }
    segment_.weight = toSingle(movement.weighedOrAssumed(segment_.subcategory.yield) * share);
    if (segment_.weight == 0 && weighed_ && !movement.isBirth())
      segment_.weight = weighed_->weightPerHead() * static_cast<float>(segment_.heads);
  }

  void remember(const BookedMovement& movement) {
    weighed_ = segment_;
    weighed_->beginWith(movement);
    weighed_->from = movement.date;
    weighed_->category = movement.category;
    weighed_->weight = toSingle(movement.weighedOrAssumed(0));
    weighed_->subcategory = {};
  }

  void growUntil(Date day) {
    while (isBefore(weighed_->from, day)) {
      const OptionalDate change = run_.classifier.BestimmenUnterkategorie(*weighed_);
      weighed_->endOn(*earliest({change, day}), false);
      weighed_->advance();
      weighed_->continueMovement();
    }
  }

  void passThroughCategoryOfDam(const BookedMovement& birth) {
    run_.classifier.BestimmenUnterkategorie(segment_);
    segment_.born = {};
    segment_.endOn(segment_.from, false);
    Segment ofNoGroup = segment_;
    ofNoGroup.group = 0;
    writer_.addPassage(std::move(ofNoGroup));
    segment_.category = birth.category;
    segment_.kind = Eingangsart::Umbuchung;
  }

  /// They end when the animals are neither in the stock at home nor away.
  void writeSegments() {
    for (bool goesOn = true; goesOn; segment_.continueMovement()) {
      const std::int32_t formerly = segment_.subcategory.code;
      OptionalDate change = run_.classifier.BestimmenUnterkategorie(segment_);
      // Animals that fit no rule go on into the period too, even if it has only one day.
      if (!change && run_.period.startsAfter(segment_.from)) change = run_.period.first;
      const OptionalDate event = earliest({change, dayOf(farmsEnd_), dayOf(staysEnd_)});
      segment_.endOn(run_.period.GetStichdatum(segment_.from, event), !event);
      segment_.isOpening = opens();
      hasOpened_ = hasOpened_ || segment_.isOpening;
      segment_.joining = hasOpened_ ? takeJoining(formerly) : 0;
      writer_.AddZwischenresultat(SetzenVorzeichen(segment_, segment_.direction == Direction::Exit));
      segment_.advance();
      goesOn = event && passClosings();
    }
  }

  static OptionalDate dayOf(const Closing* end) { return end ? end->date : OptionalDate(); }

  /// Whether the animals were there, or away, when the period began. Those that come on its first day were
  /// only if they are its stock: by a count, or as the register begins.
  bool opens() const {
    if (!isSameDay(segment_.from, run_.period.first)) return false;
    if (segment_.continues) return !hasOpened_;
    const bool isStock =
        segment_.direction == Direction::None ||
        (segment_.direction == Direction::Entry && segment_.kind == Eingangsart::Anfangsbestand);
    return isStock && !(farmsEnd_ && farmsEnd_->place <= opening_);
  }

  /// Those that a count finds only join as far as they were not there before, each of whom is found once.
  std::int32_t takeJoining(std::int32_t formerSubcategory) {
    if (segment_.continues) return formerSubcategory == segment_.subcategory.code ? 0 : segment_.heads;
    if (segment_.direction == Direction::Exit) return 0;
    if (segment_.direction == Direction::Entry) return segment_.heads;
    std::int32_t& known = untilCount_[stockOnThatDay()];
    const std::int32_t found = std::clamp(known, 0, segment_.heads);
    known -= found;
    return segment_.heads - found;
  }

  std::tuple<int, Pot, std::int32_t> stockOnThatDay() const {
    return {daysBetween(Date(), segment_.from), segment_.pot, segment_.subcategory.code};
  }

  /// Settles what has happened by the end of the segment. False when the animals are then neither in the
  /// stock at home nor away.
  bool passClosings() {
    if (staysEnd_ && hasHappened(*staysEnd_)) {
      segment_.pot = Pot::Home;  // all are back
      staysEnd_ = nullptr;
    }
    if (farmsEnd_ && hasHappened(*farmsEnd_)) {
      const std::int32_t heads = segment_.direction == Direction::Exit ? -segment_.heads : segment_.heads;
      if (farmsEnd_->isCount) untilCount_[stockOnThatDay()] += heads;
      farmsEnd_ = nullptr;
      segment_.isPastInventory = true;
    }
    return !segment_.isPastInventory || isAway(segment_.pot);
  }

  /// What happens on the first day after the period has opened comes after the segment that opens it.
  bool hasHappened(const Closing& end) const {
    return !isBefore(segment_.from, end.date) && (hasOpened_ || end.place <= opening_);
  }

  const Run& run_;
  const Group& group_;
  SegmentWriter writer_;
  const Closings closings_;
  const std::int32_t opening_;
  Pots pots_;
  typZwischenresultat segment_;
  std::optional<typZwischenresultat> weighed_;  // the last that came or were counted with a weight

  // Of the animals that are being followed: when they are no longer in the stock at home, and no longer away.
  const Closing *farmsEnd_ = nullptr, *staysEnd_ = nullptr;
  bool hasOpened_ = false;

  /// The heads of each day of a count, pot and sub-category that were there until then, less those found.
  std::map<std::tuple<int, Pot, std::int32_t>, std::int32_t> untilCount_;
};

}  // namespace

void BerechnenTiergruppe(const Run& run, const Group& group) {
  const auto afterPeriod = std::ranges::partition_point(
      group.movements, [&](const BookedMovement& movement) { return !run.period.endsBefore(movement.date); });
  const Journal movements(group.movements.begin(), afterPeriod);
  if (movements.empty()) return;

  GroupWalk walk(run, group, movements);
  for (const BookedMovement& movement : movements) walk.follow(movement);
}

}  // namespace vmreport::movements
