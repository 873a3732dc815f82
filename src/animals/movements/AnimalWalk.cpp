#include "animals/movements/AnimalWalk.h"

#include <algorithm>
#include <set>
#include <utility>

#include "animals/movements/DailyGain.h"
#include "animals/movements/SegmentWriter.h"

namespace vmreport::movements {

namespace {

using Life = std::vector<const BookedMovement*>;

/// For an animal that has not left for good before the period, or comes back in it.
Date firstDayInPeriod(const Life& life, const Period& period) {
  const auto next = std::ranges::partition_point(
      life, [&](const BookedMovement* movement) { return period.startsAfter(movement->date); });
  const bool isThere = next != life.begin() && !(*std::prev(next))->isForGood;
  return isThere ? period.first : (*next)->date;
}

/// The animal comes at a price, which can be 0. One that was away, or in another group, keeps its worth.
bool isPurchase(const BookedMovement& movement) {
  return movement.entries > 0 && !isAway(movement.pot) && movement.kind != Eingangsart::Gruppenwechsel;
}

/// As the farmer knows it: by name and number, as far as it has them.
std::string nameOf(const Animal& animal) {
  if (animal.number.empty()) return animal.name.empty() ? animal.id : animal.name;
  return animal.name.empty() ? animal.number : animal.name + " (" + animal.number + ")";
}

class AnimalWalk {
 public:
  AnimalWalk(const Run& run, const Animal& animal, const BookedMovement& first)
      : run_(run), animal_(animal), writer_(run.result, run.period) {
    segment_.isOfAnimal = true;
    segment_.animal = animal.id;
    segment_.name = animal.name;
    segment_.animalNumber = animal.number;
    segment_.sex = animal.sex;
    segment_.born = animal.born;
    segment_.calvings = GetGeburtMutter(run.farm, animal.id);
    if (!segment_.calvings.empty()) segment_.cowSince = segment_.calvings.front();
    if (animal.cameWithLactations) segment_.cowSince = first.date;
    segment_.sucklingWeeks = first.sucklingWeeks;
    segment_.farmSellsMilk = run.farmSellsMilk;
    segment_.from = first.date;
    segment_.weight = toSingle(first.weighedOrAssumed(0));
    segment_.subcategory.yield = yieldOn(first);  // holds as long as no later sub-category has its own
    measureGain(first);
  }

  /// Until its first calving an animal is classed by its age, and cannot be counted without one.
  void requireAgeOn(Date day) const {
    const bool hasCalved = segment_.cowSince && !isBefore(day, *segment_.cowSince);
    if (animal_.born == Date() && !hasCalved)
      throw Error(Error::InvalidUseOfNull, "The animal " + nameOf(animal_) + " has no birth date");
  }

  void measureGainIfWeighed(const BookedMovement& movement) {
    if (movement.isUnweighedBirth() || movement.weight > 0) measureGain(movement);
  }

  /// The segments from this movement to the next, or to the end of the period when that is null.
  void follow(const BookedMovement& movement, const BookedMovement* next) {
    next_ = next;
    takeOver(movement);
    if (segment_.category != movement.category) passThroughCategoryOfDam(movement);
    if (movement.isForGood) return leave();

    cutAtNextEvent();
    while (hasDaysLeft()) {
      segment_.continueMovement();
      cutAtNextEvent();
    }
  }

 private:
  void measureGain(const BookedMovement& movement) {
    segment_.measuredGain = GetFolgebewegungenEinzeltier(
        animal_.movements, movement, [&](const BookedMovement& carcass) { return yieldOn(carcass); });
  }

  /// A carcass has the yield of the sub-category in which the animal is by then, also for the gain up to
  /// there. Where that goes by weight, the weight by the category's yield tells which it is.
  double yieldOn(const BookedMovement& movement) const {
    typZwischenresultat animal = segment_;
    animal.beginWith(movement);
    animal.from = movement.date;
    animal.category = movement.category;
    animal.age = daysBetween(animal_.born, movement.date);
    animal.weight = movement.GetLebendgewicht(0);
    animal.measuredGain = animal.subcategory.dailyGain = 0;
    return run_.classifier.yieldOfClass(animal);
  }

  float liveWeight(const BookedMovement& movement) const {
    return movement.GetLebendgewicht(movement.isCarcassWeight ? yieldOn(movement) : 0);
  }

  /// Weight, worth and owner stay what they were, unless the movement states them. To be weighed or counted
  /// does not bring an animal back that is away.
  void takeOver(const BookedMovement& movement) {
    const bool moves = movement.direction() != Direction::None, wasAway = segment_.headsAway().has_value();
    if (moves) pots_.BuchenTopf(movement);
    segment_.beginWith(movement);
    if (movement.exits <= 0 && (isPurchase(movement) || toDouble(movement.value) != 0))
      segment_.worth = movement.value;
    segment_.group = movement.group;
    segment_.category = run_.herd.GetTierkategorieMutter(movement);
    if (movement.weight > 0) segment_.weight = liveWeight(movement);
    if (movement.owner != Owner::NotStated) segment_.owner = movement.owner;
    const Pot ofOwner = segment_.owner == Owner::Foreign ? Pot::Foreign : Pot::Home;
    if (moves || !wasAway) segment_.pot = moves ? movement.pot : ofOwner;
    segment_.headsOnPot = pots_.Bestand(segment_.pot);
  }

  void passThroughCategoryOfDam(const BookedMovement& birth) {
    classify();
    endOn(segment_.from, false);
    writer_.addPassage(segment_);
    segment_.advance();
    segment_.category = birth.category;
    segment_.kind = Eingangsart::Umbuchung;
  }

  /// The day of leaving does not count, and no other until the animal comes back.
  void leave() {
    classify();
    endOn(segment_.from, false);
    write();
    if (next_) segment_.from = next_->date;
  }

  void cutAtNextEvent() {
    classify();
    const OptionalDate event = earliest({nextMovement(), change_});
    const Date end = run_.period.GetStichdatum(segment_.from, event);
    endOn(end, !event && isSameDay(end, run_.period.last));
    write();
  }

  /// An animal that was there or away before the period opens it, even if it moves on the first day. A change
  /// of sub-category on the last day of the period leaves that day to the new one.
  bool hasDaysLeft() const {
    return (isSameDay(segment_.from, run_.period.first) && !hasOpened_) ||
           isBefore(segment_.from, nextMovement().value_or(run_.period.last)) ||
           (change_ && !next_ && isSameDay(segment_.from, run_.period.last));
  }

  void classify() {
    segment_.age = daysBetween(animal_.born, segment_.from);
    change_ = run_.classifier.BestimmenUnterkategorie(segment_);
  }

  /// When the animal is weighed on that day, the scales tell the gain since it was last weighed. Up to the
  /// period it grows as it did in the one before, which did not know that weight.
  void endOn(Date day, bool isLast) {
    segment_.endOn(day, isLast);
    if (!next_ || !isSameDay(next_->date, day) || next_->weight <= 0) return;
    if (segment_.weight <= 0 || run_.period.startsAfter(segment_.from)) return;
    const double weighed = liveWeight(*next_);
    segment_.gain = toSingle(weighed / next_->GetAnzahlTiere() * segment_.heads - segment_.weight);
  }

  /// An animal opens the period once or not at all: when it was there before, or enters as its stock.
  void write() {
    const bool isStock = segment_.continues || segment_.direction == Direction::None ||
                         (segment_.beginsWithEntry() && segment_.kind == Eingangsart::Anfangsbestand);
    segment_.isOpening = isSameDay(segment_.from, run_.period.first) && !hasOpened_ && isStock;
    hasOpened_ = hasOpened_ || isSameDay(segment_.from, run_.period.first);
    if (segment_.isOpening || segment_.beginsWithEntry()) joined_.clear();
    const bool isNew = joined_.emplace(segment_.category, segment_.subcategory.code).second;
    segment_.joining = isNew && !segment_.beginsWithExit() ? segment_.heads : 0;
    writer_.AddZwischenresultat(segment_);
    segment_.advance();
  }

  OptionalDate nextMovement() const { return next_ ? next_->date : OptionalDate(); }

  const Run& run_;
  const Animal& animal_;
  SegmentWriter writer_;
  Pots pots_;
  typZwischenresultat segment_;
  const BookedMovement* next_ = nullptr;
  OptionalDate change_;     // of sub-category
  bool hasOpened_ = false;  // the period, with the animal or without
  /// Its categories and sub-categories since it came, or since the period began.
  std::set<std::pair<std::int32_t, std::int32_t>> joined_;
};

}  // namespace

void BerechnenEinzeltier(const Run& run, const Animal& animal) {
  Life life;
  for (const BookedMovement& movement : animal.movements) {
    if (!run.herd.isRecordedByAnimal(movement.category) || run.period.endsBefore(movement.date)) continue;
    const bool isAfterwards =
        !life.empty() && life.back()->isForGood && movement.direction() == Direction::None;
    if (!isAfterwards) life.push_back(&movement);  // what is weighed after its sale does not come back
  }
  if (life.empty() || (life.back()->isForGood && run.period.startsAfter(life.back()->date))) return;

  AnimalWalk walk(run, animal, *life.front());
  walk.requireAgeOn(firstDayInPeriod(life, run.period));
  for (std::size_t i = 0; i < life.size(); ++i) {
    const BookedMovement* const next = i + 1 < life.size() ? life[i + 1] : nullptr;
    // A weight is the start of a new gain, unless the animal leaves with it and does not come back.
    if (i > 0 && (next || !life[i]->isForGood)) walk.measureGainIfWeighed(*life[i]);
    walk.follow(*life[i], next);
  }
}

}  // namespace vmreport::movements
