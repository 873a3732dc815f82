/*
 * Turns the movement segments of one category into lots, growth figures and turnover. The
 * constructor does this work: it gathers pointers to the matching segments, sorts copies of that
 * list by sex or weight and fills four result vectors, after which no pointer is kept. A lot is a
 * filter that belongsTo applies to a list, so one segment may count in several lots. The same
 * predicates for arrivals, departures and sales serve lots, growth and turnover, so changing one
 * of them shifts all three. The totals are worked out from the stored vectors on request and have
 * to allow for lots that overlap.
 */
#include "animals/fattening/Fattening.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "animals/fattening/FatteningCategories.h"
#include "platform/Limits.h"

namespace vmreport {

namespace {

using movements::Segment;
using movements::Sum;
using List = std::vector<const Segment*>;

// A kind is a bare number that has one meaning for entries and another for exits. It is compared
// with an exit kind only once the segment is known to begin with an exit.
bool hasDied(const Segment& segment) {
  return segment.beginsWithExit() && segment.kind == Ausgangsart::Umgestanden;
}
bool isEmergencySlaughter(const Segment& segment) {
  return segment.beginsWithExit() && segment.kind == Ausgangsart::Notschlachtung;
}

/// The weight that parts the young animals that died from the older ones, where the category has such.
std::optional<double> weightOfOlderLosses(std::int32_t category) {
  switch (category) {
    case Mastkategorie::Kaelber:
      return 90;
    case Mastkategorie::Grossvieh:
      return 150;
    case Mastkategorie::Schweine:
      return 60;
    default:
      return {};
  }
}

template <class Key>
List sortedBy(List segments, Key key) {
  // The sort is stable, so segments with equal keys keep their order. That order matters to
  // addLot, which keeps the yield of the last segment it took.
  std::ranges::stable_sort(segments, {}, [&](const Segment* segment) { return key(*segment); });
  return segments;
}

/// Groups are not told apart by sex.
std::int32_t sexOf(const Segment& segment) {
  return segment.isOfAnimal ? segment.sex : 0;
}

/// Sorted segments in runs of one sex. From the first without a sex on, all are one run.
std::vector<List> sexGroups(const List& segments) {
  std::vector<List> groups;
  for (const Segment* segment : segments) {
    const auto fits = [&](std::int32_t sex) { return sex == 0 || sex == sexOf(*segment); };
    // Looking at the front is enough: a run begun by a sex takes in only that sex, and a run begun
    // by 0 takes in everything after it. Animals of sex 1, 1 and 2 followed by a group give three
    // runs.
    if (groups.empty() || !fits(sexOf(*groups.back().front()))) groups.emplace_back();
    groups.back().push_back(segment);
  }
  return groups;
}

}  // namespace

Fattening::Fattening(const movements::Segments& segments, const Period& period, std::int32_t category,
                     std::int32_t unit, bool isOfOneGroup)
    : period_(period), unit_(unit), isOfOneGroup_(isOfOneGroup) {
  List all;
  std::map<std::int32_t, List> subcategories;
  for (const Segment& segment : segments) {
    // A category of 0 or less lets every segment in.
    if (category > 0 && segment.category != category) continue;
    all.push_back(&segment);
    subcategories[segment.subcategory.code].push_back(&segment);
  }
  // Single animals come before groups, since false sorts before true. A group counts as sex 0, so
  // if it stood first, its run would swallow the animals of both sexes.
  const List bySex =
      sortedBy(all, [](const Segment& segment) { return std::pair(!segment.isOfAnimal, segment.sex); });
  const List byWeight = sortedBy(all, [](const Segment& segment) { return segment.weight; });

  // The order of these calls is the order of the lots, and the report writes its rows in the same
  // order.
  addExits(bySex, byWeight, category);
  addLot({Section::ClosingStock}, all);
  addEntries(all, category);
  addLot({Section::OpeningStock}, all);

  for (const List& group : sexGroups(bySex)) {
    Growth growth = growthOf(group);
    growth.code = sexOf(*group.front());
    if (!growth.animalDays.isEmpty()) bySex_.push_back(growth);
  }
  for (const auto& [code, ofSubcategory] : subcategories) addSubcategory(ofSubcategory);
}

void Fattening::addExits(const List& bySex, const List& byWeight, std::int32_t category) {
  for (const List& group : sexGroups(bySex)) {
    addLot({.section = Section::Exits,
            .sex = sexOf(*group.front()),
            .yield = Sum(group.back()->subcategory.yield)},
           group);
  }
  addLot({Section::Exits, Kind::EmergencySlaughter}, byWeight);
  addLot({Section::Exits, Kind::AllButDeaths}, byWeight);
  const std::optional<double> older = weightOfOlderLosses(category);
  // In the exits the weight classes hold the deaths. For pigs they part at 60 kg, so one of 40 kg
  // goes to the first class and one of 80 kg to the second. A category without such a weight has
  // one open class for all its deaths.
  addLot({Section::Exits, Kind::FirstClass, {0, older.value_or(Weights::open)}}, byWeight);
  if (older) addLot({Section::Exits, Kind::SecondClass, {*older}}, byWeight);
}

/// Beef cattle come as suckling calves, as weaned ones or as stores.
void Fattening::addEntries(const List& segments, std::int32_t category) {
  if (category != Mastkategorie::Grossvieh && category != Mastkategorie::UebrigesGrossvieh)
    return addLot({Section::Entries}, segments);
  constexpr double weaned = 90, store = 170;
  // The limit that closes one class opens the next, so an arrival is counted once: 80 kg falls in
  // the first, 120 kg in the second and 200 kg in the third.
  addLot({Section::Entries, Kind::FirstClass, {0, weaned}}, segments);
  addLot({Section::Entries, Kind::SecondClass, {weaned, store}}, segments);
  addLot({Section::Entries, Kind::ThirdClass, {store}}, segments);
}

/// Whoever stays elsewhere for a time is neither sold nor bought. Nor is who changes the group, unless the
/// report is about a group that is recorded as one.
bool Fattening::changesHands(const Segment& segment) const {
  const std::int32_t changeOfGroup = segment.direction == movements::Direction::Entry
                                         ? std::int32_t{Eingangsart::Gruppenwechsel}
                                         : std::int32_t{Ausgangsart::Gruppenwechsel};
  return !isAway(segment.pot) && (segment.kind != changeOfGroup || (isOfOneGroup_ && !segment.isOfAnimal));
}
bool Fattening::hasCome(const Segment& segment) const {
  return segment.isArrival() && changesHands(segment);
}
bool Fattening::hasLeft(const Segment& segment) const {
  return segment.isDeparture() && changesHands(segment);
}
bool Fattening::isSold(const Segment& segment) const {
  return hasLeft(segment) && !hasDied(segment) && !isEmergencySlaughter(segment);
}

/// Lots other than the plain ones go by the weight of one animal.
bool Fattening::belongsTo(const Lot& lot, const Segment& segment) const {
  // The sign is dropped, so a negative weight is measured against the limits like a positive one.
  const float weight = std::abs(segment.weightPerHead());
  const bool hasWeight = reaches(weight, lot.weights.from) &&
                         (lot.weights.to == Weights::open || !reaches(weight, lot.weights.to));
  if (lot.kind != Kind::Plain && !hasWeight) return false;
  if (lot.section == Section::ClosingStock) return segment.isClosingStock(period_);
  if (lot.section == Section::OpeningStock) return segment.isOpeningStock();
  if (lot.section == Section::Entries) return hasCome(segment);
  switch (lot.kind) {
    case Kind::Plain:
      return isSold(segment);
    case Kind::EmergencySlaughter:
      return isEmergencySlaughter(segment);
    case Kind::AllButDeaths:
      return hasLeft(segment) && !hasDied(segment);
    // Only exits get this far. Their weight classes mean deaths, while those of the entries mean
    // arrivals and were answered above.
    default:
      return hasDied(segment);
  }
}

void Fattening::addLot(Lot lot, const List& segments) {
  for (const Segment* segment : segments) {
    if (!belongsTo(lot, *segment)) continue;
    // Exits are added as positive heads and weights, whatever sign the segment carries. The other
    // sections take the figures as they stand.
    if (lot.section == Section::Exits) {
      lot.heads += segment->headCount();
      lot.weight += std::abs(segment->weight);
    } else {
      lot.heads += segment->heads;
      lot.weight += lot.section == Section::ClosingStock ? segment->closingWeight() : segment->weight;
    }
    const bool isStock = lot.section == Section::ClosingStock || lot.section == Section::OpeningStock;
    lot.value += toDouble(isStock ? segment->worth : segment->value);
    // The last segment taken sets the yield. The lots of sales bring theirs along from addExits.
    if (lot.kind == Kind::EmergencySlaughter || lot.kind == Kind::AllButDeaths)
      lot.yield = Sum(segment->subcategory.yield);
  }
  if (!lot.heads.isEmpty()) lots_.push_back(lot);
}

// The tests are independent, so one segment can pass several. An animal bought for 800 and worth
// 1100 at closing adds -800 and 1100, a result of 300.
Fattening::Growth Fattening::growthOf(const List& segments) const {
  Growth growth;
  for (const Segment* segment : segments) {
    const double value = toDouble(segment->value), worth = toDouble(segment->worth);
    if (segment->countsOnFarm()) {
      growth.animalDays += segment->animalDays();
      growth.gain += segment->gain;
    }
    if (isSold(*segment)) {
      growth.headsSold += segment->headCount();
      growth.weightSold += std::abs(segment->weight);
    }
    if (hasCome(*segment)) {
      growth.headsIn += segment->heads;
      growth.weightIn += segment->weight;
      growth.result -= value;
    }
    // Deaths and emergency slaughters that count as departures enter the result by their value,
    // but not the heads and weight sold, so they leave the average weight at sale alone.
    if (hasLeft(*segment)) growth.result += value;
    if (segment->isClosingStock(period_)) growth.result += worth;
    if (segment->isOpeningStock()) growth.result -= worth;
  }
  return growth;
}

// The list must not be empty, because front() is read unchecked; the constructor creates a list
// only to put a segment in it. Code, name and growth are taken before the list is moved into the
// sort.
void Fattening::addSubcategory(List segments) {
  Growth growth = growthOf(segments);
  growth.code = segments.front()->subcategory.code;
  growth.name = segments.front()->subcategory.name;
  if (!growth.animalDays.isEmpty()) bySubcategory_.push_back(growth);

  for (const List& group :
       sexGroups(sortedBy(std::move(segments), [](const Segment& segment) { return segment.sex; }))) {
    Turnover heads{group.front()->subcategory, group.front()->sex};
    for (const Segment* segment : group) {
      if (hasCome(*segment)) heads.entries += segment->headCount();
      if (hasLeft(*segment)) heads.exits += segment->headCount();
      // A death or emergency slaughter that passes hasLeft is among the exits too, so these counts
      // must not be added to them.
      if (isEmergencySlaughter(*segment)) heads.emergencySlaughters += segment->headCount();
      if (hasDied(*segment)) heads.deaths += segment->headCount();
    }
    if (!heads.entries.isEmpty() || !heads.exits.isEmpty()) turnover_.push_back(heads);
  }
}

Sum Fattening::Growth::daysToFatten() const {
  const Sum atEntry = weightIn.per(headsIn.orZero()), atSale = weightSold.per(headsSold.orZero());
  if (atEntry.isEmpty() || atSale.isEmpty()) return {};
  // The factor turns kg into g, the measure of the daily gain. From 70 kg at entry to 180 kg at
  // sale with 1100 g a day takes 110000 / 1100 = 100 days.
  return Sum((atSale.orZero() - atEntry.orZero()) * 1000).per(dailyGain().orZero());
}

// Adds up the raw sums, so the daily gain and the days to fatten of the total are weighted by
// animal days and heads instead of being averages of averages.
Fattening::Growth Fattening::ofAllSexes() const {
  Growth all;
  for (const Growth& growth : bySex_) {
    for (const auto figure : {&Growth::animalDays, &Growth::gain, &Growth::result, &Growth::headsIn,
                              &Growth::weightIn, &Growth::headsSold, &Growth::weightSold})
      all.*figure += (growth.*figure).orZero();
  }
  return all;
}

double Fattening::gain() const {
  double gain = 0;
  for (const Growth& growth : bySubcategory_) gain += growth.gain.orZero();
  return gain;
}

double Fattening::result() const {
  double result = 0;
  for (const Lot& lot : lots_) {
    const bool cameIn = lot.section == Section::Entries || lot.section == Section::OpeningStock;
    // The lot of all but the deaths repeats others and is left out. Sales of 1500 and a closing
    // stock of 300, less entries of 800 and an opening stock of 200, give 800.
    if (lot.kind != Kind::AllButDeaths) result += cameIn ? -lot.value.orZero() : lot.value.orZero();
  }
  return result;
}

Sum Fattening::priceDifference() const {
  struct {
    double weight = 0, value = 0;
  } in, out;
  for (const Lot& lot : lots_) {
    // The sales and the emergency slaughters are in the lot of all but the deaths once more.
    if (lot.section == Section::Exits && (lot.kind == Kind::Plain || lot.kind == Kind::EmergencySlaughter))
      continue;
    auto& side = lot.section == Section::Entries || lot.section == Section::OpeningStock ? in : out;
    side.weight += lot.weight.orZero();
    side.value += lot.value.orZero();
  }
  // Either price per kg would otherwise be divided by zero. Deaths stay on the outgoing side, so
  // their weight lowers that price when they brought no money.
  if (in.weight == 0 || out.weight == 0) return {};
  // With 1000 kg in for 5000 and 2000 kg out for 12000, a kg gained 1 in worth. On the 1000 kg
  // that came in this is 1000, or 100 for each of 10 units.
  return Sum((out.value / out.weight - in.value / in.weight) * in.weight).per(units());
}

}  // namespace vmreport
