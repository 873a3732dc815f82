/*
 * Adds the segments of a period up into one row for each sub-category, then evens out stocks that
 * came out negative. herdBalance sorts the segments so that those of a row stand together, and
 * passes each one through the small add functions. These only add to the row and never read what
 * another has added, so their order is free. AusgleichenNegativeBestaende needs the finished rows,
 * since a stock is known to be negative only when all its segments are in.
 */
#include "animals/herd/HerdBalance.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <tuple>

#include "platform/Text.h"

namespace vmreport::movements {

namespace {

// An owner that is not stated is not own either. Each caller decides by its other branch whether
// such a segment then counts as foreign or not at all.
bool isOwn(const Segment& segment) {
  return segment.owner == Owner::Own;
}

/// Animals that are away as the period opens, and those that go in it. Of a group's, those that were back
/// count off.
void addSentAway(BalanceRow& row, const Segment& segment, const Period& period) {
  const auto away = segment.headsAway();
  // An absence that began before the period has no exit in it, so the segment that opens the
  // period has to stand for it.
  const bool wentBefore = segment.isOpening && period.startsAfter(segment.moved);
  if (away && (wentBefore || segment.beginsWithExit()))
    (isOwn(segment) ? row.ownSentAway : row.foreignSentAway) += *away;
}

/// Other people's animals count as the period opens, or as they come to the sub-category.
void addBoarders(BalanceRow& row, const Segment& segment) {
  // Joining heads are counted once for each sub-category that an animal reaches. A foreign calf
  // that is there at the opening and then outgrows its sub-category counts 1 in both rows, so the
  // boarders of several rows cannot be added up to a number of animals.
  const std::int32_t heads = segment.isOpening ? segment.heads : segment.joining;
  if (segment.owner == Owner::Foreign && segment.countsOnFarm() && heads != 0) row.boarders += heads;
}

// With 10 own animals at home and 2 away as the period opens, opening is 10 and ownOpening is 12.
// The weight goes with the animals at home only.
void addOpeningStock(BalanceRow& row, const Segment& segment) {
  if (segment.isOpeningStock()) {
    row.opening += segment.heads;
    row.openingWeight += segment.weight;
    if (isOwn(segment)) row.ownOpening += segment.heads;
  }
  const auto away = segment.headsAway();
  if (away && isOwn(segment) && segment.isOpening) row.ownOpening += *away;
}

void addClosingStock(BalanceRow& row, const Segment& segment, const Period& period) {
  if (segment.isClosingStock(period)) {
    row.closing += segment.heads;
    row.closingWeight += segment.closingWeight();
    if (isOwn(segment)) row.ownClosing += segment.heads;
  }
  // Stands outside the test above because animals that are away are no stock of the farm, yet
  // still belong to it.
  const auto away = segment.headsAway();
  // Here the last day decides, where the opening goes by the flag of the segment: an animal that
  // is back before the end is not added a second time.
  if (away && isOwn(segment) && segment.covers(period.last)) row.ownClosing += *away;
}

void addDaysOnFarm(BalanceRow& row, const Segment& segment) {
  if (!segment.countsOnFarm()) return;
  row.animalDays += segment.animalDays();
  row.gain += segment.gain;
  if (isOwn(segment)) {
    row.ownDays += segment.animalDays();
    row.ownGain += segment.gain;
  } else if (segment.owner == Owner::Foreign) {
    // Days of an owner that is not stated are in animalDays, but neither in ownDays nor in
    // foreignDays, so these two may add up to less.
    row.foreignDays += segment.animalDays();
  }
}

void addDaysAway(BalanceRow& row, const Segment& segment) {
  if (!segment.headsAway()) return;
  const int sign = segment.isOfAnimal ? 1 : -1;  // what a group's segment takes off the farm is away
  // A group's segment of -30 animal-days gives 30 days away, while 30 of a single animal stay 30.
  const double days = sign * segment.animalDays();
  row.daysAway += days;
  if (isOwn(segment)) {
    row.ownDays += days;
    row.ownGain += sign * segment.gain;
    row.ownDaysAway += days;
  } else {
    // Unlike the days on the farm, those of an owner that is not stated fall in here too.
    row.foreignDaysAway += days;
  }
}

/// Every movement is an entry or an exit, but only those that change what the farm owns are told by kind.
void addMovement(BalanceRow& row, const Segment& segment) {
  const auto add = [&](Sum& heads, Sum& weight) {
    heads += segment.headCount();
    // Summed without its sign, so that what leaves also shows as a positive weight.
    weight += std::abs(segment.weight);
  };
  if (segment.isArrival()) row.entries += segment.headCount();
  if (segment.isDeparture()) row.exits += segment.headCount();

  // The direction has to be settled first, because kind is an Eingangsart for entries and an
  // Ausgangsart for exits.
  if (segment.beginsWithEntry()) {
    if (segment.kind == Eingangsart::Geburt)
      add(row.born, row.bornWeight);
    else if (!isNeutralEntry(segment.kind) && segment.kind != Eingangsart::Anfangsbestand &&
             segment.kind != Eingangsart::Inventar)
      add(row.acquired, row.acquiredWeight);
  } else if (segment.beginsWithExit()) {
    if (segment.kind == Ausgangsart::Umgestanden)
      add(row.lost, row.lostWeight);
    else if (!isNeutralExit(segment.kind) && segment.kind != Ausgangsart::Inventar)
      add(row.disposed, row.disposedWeight);
  }
}

/// Takes what the row at `lacking` is short of from the others of its category, which are in their order.
void cover(const std::vector<BalanceRow*>& rows, std::size_t lacking, Sum BalanceRow::*stock) {
  // With stocks of 4, -3 and 2 from young to old, the middle row lacks 3. The older one gives its
  // 2 and becomes empty, the younger one gives 1 and keeps 3, and the middle one ends empty. The
  // total of the category stays 3.
  double deficit = -(rows[lacking]->*stock).orZero();
  const auto takeFrom = [&](Sum& heads) {
    const double taken = std::min(deficit, heads.orZero());
    // Also passes over rows that are empty or negative themselves, so no row is pushed below zero
    // to help another.
    if (taken <= 0) return;
    heads = taken == heads.orZero() ? Sum() : Sum(heads.orZero() - taken);
    deficit -= taken;
  };
  for (std::size_t older = lacking + 1; older < rows.size(); ++older) takeFrom(rows[older]->*stock);
  // The index is compared before it is lowered, so the loop runs from the nearest younger row down
  // to 0, and not at all for the youngest.
  for (std::size_t younger = lacking; younger-- > 0;) takeFrom(rows[younger]->*stock);
  // What nobody could cover stays as a negative stock: -5 with only 2 to be had elsewhere becomes
  // -3.
  rows[lacking]->*stock = deficit == 0 ? Sum() : Sum(-deficit);
}

}  // namespace

std::vector<BalanceRow> herdBalance(const Segments& segments, const Period& period, int year, bool byGroup) {
  const auto keyOf = [&](const Segment& segment) {
    // Group 0 for all segments merges the groups into common rows.
    return std::tuple(byGroup ? segment.group : 0, segment.category, segment.subcategory.code);
  };
  std::vector<const Segment*> sorted;
  for (const Segment& segment : segments) sorted.push_back(&segment);
  std::ranges::stable_sort(sorted, [&](const Segment* a, const Segment* b) {
    return keyOf(*a) != keyOf(*b) ? keyOf(*a) < keyOf(*b) : compareText(a->animal, b->animal) < 0;
  });

  const Date censusDay = makeDate(year, 5, 2);
  std::vector<BalanceRow> rows;
  for (std::size_t i = 0; i < sorted.size(); ++i) {
    const Segment& segment = *sorted[i];
    // Relies on the sorting: a new key starts a row, and no later segment can belong to an earlier
    // one. The name and livestock unit of the row are those of its first segment.
    if (i == 0 || keyOf(*sorted[i - 1]) != keyOf(segment)) {
      BalanceRow& row = rows.emplace_back();
      row.group = byGroup ? segment.group : 0;
      row.category = segment.category;
      row.subcategory = segment.subcategory;
    }
    BalanceRow& row = rows.back();
    addOpeningStock(row, segment);
    addMovement(row, segment);
    addClosingStock(row, segment, period);
    addDaysOnFarm(row, segment);
    addDaysAway(row, segment);
    addSentAway(row, segment, period);
    addBoarders(row, segment);
    if (segment.covers(censusDay) && !segment.isPastInventory) row.onCensusDay += segment.heads;
  }
  return rows;
}

void AusgleichenNegativeBestaende(std::vector<BalanceRow>& rows, const Rules& rules, int year) {
  const auto ruleOf = [&](const BalanceRow* row) { return rules.lowestOf(row->subcategory.code, year); };
  std::map<std::pair<std::int32_t, std::int32_t>, std::vector<BalanceRow*>> categories;
  for (BalanceRow& row : rows) {
    // A sub-category without a rule has no place in the order, so it neither gives nor receives.
    // The pointers hold because no row is added or removed from here on.
    if (ruleOf(&row)) categories[{row.group, row.category}].push_back(&row);
  }
  for (auto& [key, classes] : categories) {
    std::ranges::sort(classes, [&](const BalanceRow* a, const BalanceRow* b) {
      return comesEarlier(*ruleOf(a), *ruleOf(b));
    });
    for (const auto stock : {&BalanceRow::opening, &BalanceRow::closing, &BalanceRow::ownOpening,
                             &BalanceRow::ownClosing, &BalanceRow::boarders, &BalanceRow::ownSentAway}) {
      // One pass is enough, as covering one row never makes another negative.
      for (std::size_t i = 0; i < classes.size(); ++i) {
        if ((classes[i]->*stock).orZero() < 0) cover(classes, i, stock);
      }
    }
  }
  // Animals can leave, or come back to, another group than they had come to. Less than none are none.
  for (BalanceRow& row : rows) {
    // Applies to all rows, also those without a rule. The other stocks may stay negative.
    for (const auto figure : {&BalanceRow::boarders, &BalanceRow::ownSentAway}) {
      if ((row.*figure).orZero() <= 0) row.*figure = {};
    }
  }
}

}  // namespace vmreport::movements
