#include "animals/movements/GroupWalk.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "animals/movements/DailyGain.h"
#include "animals/movements/SegmentWriter.h"

namespace vmreport::movements {

namespace {

/// Where the walk begins: at the last inventory before the period with no animal away (the first of several
/// in a row, and never amid the lines of one count), or after the group was last empty; else with its first
/// movement.
std::size_t lastKnownStock(std::span<const BookedMovement> movements, const Period& period) {
  Pots pots;
  std::size_t start = 0;
  bool wasCounted = false;
  OptionalDate countedInParts;
  for (std::size_t i = 0; i < movements.size() && period.startsAfter(movements[i].date); ++i) {
    movements[i].bookOn(pots);
    const bool isAmidCount = countedInParts && isSameDay(*countedInParts, movements[i].date);
    if (movements[i].isPartOfCount()) countedInParts = movements[i].date;
    if (!movements[i].isInventory()) {
      wasCounted = false;
      if (pots.areEmpty()) start = i + 1;
    } else if (!wasCounted && !isAmidCount && pots.noneAway()) {
      wasCounted = true;
      start = i;
    }
  }
  return start;
}

/// The inventory of the period that ends a segment of the movement. One of the segment's own day ends only
/// the movement's first segment, and only if it comes after the movement: the day's last count holds.
OptionalDate GetNaechsteInventurTiergruppe(const Group& group, const Period& period,
                                           const BookedMovement& movement, const Segment& segment) {
  const bool mayEndToday = !segment.continues && !movement.isPartOfCount();
  const auto next = std::ranges::partition_point(group.inventories, [&](const Group::Inventory& inventory) {
    return mayEndToday ? inventory.place <= movement.place : !isBefore(segment.from, inventory.date);
  });
  return next == group.inventories.end() || period.endsBefore(next->date) ? OptionalDate() : next->date;
}

/// The segments of an exit take their heads, days, weight and gain off those of the others.
Segment SetzenVorzeichen(Segment segment, bool isExit) {
  if (!isExit) return segment;
  segment.heads = -segment.heads;
  segment.days = -segment.days;
  segment.weight = 0 - segment.weight;
  segment.gain = 0 - segment.gain;
  return segment;
}

class GroupWalk {
 public:
  GroupWalk(const Run& run, const Group& group, std::span<const BookedMovement> before,
            const BookedMovement& start)
      : run_(run), group_(group), writer_(run.result, run.period) {
    for (const BookedMovement& movement : before) movement.bookOn(pots_);
    segment_.group = group.number;
    segment_.name = group.name;
    segment_.sex = group.sex;
    segment_.animal = start.animal;
    segment_.calvings = GetGeburtMutter(run.farm, start.animal);
    segment_.farmSellsMilk = run.farmSellsMilk;
  }

  void follow(const BookedMovement& movement) {
    movement.bookOn(pots_);
    if (startsAfresh_ || (movement.isInventory() && pots_.noneAway())) {
      segment_.measuredGain =
          GetFolgebewegungenTiergruppe(group_.movements, movement, pots_, segment_.subcategory.yield);
    }
    takeOver(movement);
    if (segment_.category != movement.category) passThroughCategoryOfDam(movement);

    cutAtNextEvent(movement);
    while (hasDaysLeft()) {
      segment_.continueMovement();
      cutAtNextEvent(movement);
    }

    settleEmptyPots();
    startsAfresh_ = !movement.isInventory() && pots_.areEmpty();
  }

 private:
  void takeOver(const BookedMovement& movement) {
    segment_.beginWith(movement);
    segment_.from = movement.date;
    segment_.weight = movement.GetLebendgewicht(segment_.subcategory.yield);
    segment_.owner = movement.owner;
    segment_.pot = movement.pot;
    segment_.isPastInventory = reachedInventory_ = false;
    foreignHeads_ = 0;
    if (movement.direction() == Direction::None) takeInventory(movement);
    segment_.headsOnPot = pots_.Bestand(segment_.pot);
    segment_.category = run_.herd.GetTierkategorieMutter(movement);
    if (movement.isBirth()) segment_.born = movement.date;
  }

  /// The count takes the place of all that went before, but for the corrections of its own day. Animals
  /// beyond those that the farm owns by its books are other people's.
  void takeInventory(const BookedMovement& inventory) {
    for (const Pot pot : {Pot::Home, Pot::Foreign}) {
      writer_.settle(pot, [&](const Segment& earlier) {
        return earlier.kindOfMovement() != Ausgangsart::Korrektur || isBefore(earlier.from, inventory.date);
      });
    }
    const std::int32_t own = std::min(segment_.heads, pots_.Bestand(Pot::Home));
    segment_.pot = own > 0 ? Pot::Home : Pot::Foreign;
    if (own > 0 && inventory.isInventory()) foreignHeads_ = segment_.heads - own;
  }

  void passThroughCategoryOfDam(const BookedMovement& birth) {
    lookAhead(birth);
    segment_.born = {};
    segment_.endOn(segment_.from, false);
    Segment ofNoGroup = segment_;
    ofNoGroup.group = 0;
    writer_.addPassage(std::move(ofNoGroup));
    segment_.category = birth.category;
    segment_.kind = Eingangsart::Umbuchung;
  }

  void lookAhead(const BookedMovement& movement) {
    change_ = run_.classifier.BestimmenUnterkategorie(segment_);
    // Animals that fit no rule go on into the period too, even if it has only one day.
    if (!change_ && run_.period.startsAfter(segment_.from)) change_ = run_.period.first;
    inventory_ = GetNaechsteInventurTiergruppe(group_, run_.period, movement, segment_);
  }

  void cutAtNextEvent(const BookedMovement& movement) {
    lookAhead(movement);
    const OptionalDate event = earliest({change_, inventory_});
    segment_.endOn(run_.period.GetStichdatum(segment_.from, event), !event);
    segment_.gain = std::abs(segment_.gain);  // its sign is that of the movement
    write(SetzenVorzeichen(segment_, movement.exits > 0));

    if (inventory_ && isSameDay(segment_.to, *inventory_)) reachedInventory_ = true;
    if (isAway(segment_.pot)) segment_.isPastInventory = reachedInventory_;
    segment_.advance();
  }

  void write(const Segment& segment) {
    if (foreignHeads_ == 0) return writer_.AddZwischenresultat(segment);
    writer_.addShare(segment, Pot::Home, segment.heads - foreignHeads_);
    writer_.addShare(segment, Pot::Foreign, foreignHeads_);
  }

  bool hasDaysLeft() const {
    if (reachedInventory_ && !isAway(segment_.pot)) return false;
    return isBefore(segment_.from, run_.period.last) || change_ || inventory_;
  }

  void settleEmptyPots() {
    for (const Pot pot : countedPots) {
      if (pots_.Bestand(pot) == 0)
        writer_.settle(pot, [](const Segment& earlier) { return !earlier.isOfAnimal; });
    }
  }

  const Run& run_;
  const Group& group_;
  SegmentWriter writer_;
  Pots pots_;
  typZwischenresultat segment_;
  bool startsAfresh_ = true;  // no gain is known for the animals to come

  // Of the movement that is being followed.
  OptionalDate change_, inventory_;
  bool reachedInventory_ = false;
  std::int32_t foreignHeads_ = 0;  // in an inventory that also holds own animals
};

}  // namespace

void BerechnenTiergruppe(const Run& run, const Group& group) {
  const auto afterPeriod = std::ranges::partition_point(
      group.movements, [&](const BookedMovement& movement) { return !run.period.endsBefore(movement.date); });
  const std::span<const BookedMovement> movements(group.movements.begin(), afterPeriod);
  const std::size_t start = lastKnownStock(movements, run.period);
  if (start == movements.size()) return;

  GroupWalk walk(run, group, movements.first(start), movements[start]);
  for (const BookedMovement& movement : movements.subspan(start)) walk.follow(movement);
}

}  // namespace vmreport::movements
