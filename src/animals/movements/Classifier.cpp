#include "animals/movements/Classifier.h"

#include <algorithm>
#include <cmath>

#include "platform/Limits.h"

namespace vmreport::movements {

namespace {

/// Without its fraction. 149.2 kg and 0.8 kg are 150 kg, whatever single precision makes of them.
double wholePart(double value) {
  return isAt(value, std::round(value)) ? std::round(value) : std::trunc(value);
}

constexpr double almostHalf = 0.49;

/// To the nearest whole number; a half goes down.
double nearestWhole(double value) {
  return wholePart(value + almostHalf);
}

/// The rules that are still in question, and the filter that left them, for the farmer to read when none is.
struct Choice {
  std::vector<Rules::OfYear> rules;
  std::string filter;

  explicit operator bool() const { return !rules.empty(); }

  template <class Test>
  Choice where(const std::string& condition, Test fits) const {
    Choice rest{{}, filter.empty() ? condition : filter + " AND " + condition};
    for (const Rules::OfYear& entry : rules) {
      if (fits(*entry.rule)) rest.rules.push_back(entry);
    }
    return rest;
  }
  Choice where(const std::string& condition, bool Rule::*flag, bool wanted) const {
    return where(condition, [&](const Rule& rule) { return rule.*flag == wanted; });
  }
  Choice ofSex(std::optional<std::int32_t> sex) const {
    return where("Geschlecht = " + (sex ? toText(*sex) : "NULL"),
                 [&](const Rule& rule) { return rule.sex == sex; });
  }
  bool areOfOneClass() const {
    return std::ranges::all_of(rules, [&](const Rules::OfYear& entry) {
      return entry.rule->subcategory == rules.front().rule->subcategory;
    });
  }
  Choice withWeights() const {
    return where("bisGewicht > 0", [](const Rule& rule) { return rule.toWeight > 0; });
  }
  Choice ofWeight(double kg) const {
    return where("abGewicht <= " + toText(kg) + " AND bisGewicht > " + toText(kg),
                 [&](const Rule& rule) { return rule.fromWeight.value_or(0) <= kg && kg < rule.toWeight; });
  }
  Choice ofAge(double days) const {
    return where("abAlter <= " + toText(days) + " AND bisAlter > " + toText(days),
                 [&](const Rule& rule) { return rule.fromAge.value_or(0) <= days && days < rule.toAge; });
  }
};

OptionalDate nextCalving(const typZwischenresultat& segment) {
  const auto next =
      std::ranges::find_if(segment.calvings, [&](Date day) { return isBefore(segment.from, day); });
  return next == segment.calvings.end() ? OptionalDate() : *next;
}

/// The day on which a suckling dam's young are weaned; nothing when she suckles none.
OptionalDate weaningOf(const typZwischenresultat& segment) {
  OptionalDate weaning;
  for (const Date calving : segment.calvings) {
    if (!isBefore(segment.from, calving)) weaning = plusDays(calving, segment.sucklingWeeks * 7.0);
  }
  return weaning && isBefore(segment.from, *weaning) ? weaning : OptionalDate();
}

/// One search through the rules of a category: first those for dams, then those for all other animals.
class Search {
 public:
  Search(const std::vector<Rules::OfYear>& rules, const typZwischenresultat& segment, bool explains)
      : all_{rules, ""}, segment_(segment), explains_(explains) {
    found = forDams();
    if (found && found.rules.front().rule->subcategory != 0) return;
    weaning.reset();
    found = forOthers();
  }

  Choice found;
  OptionalDate weaning;  ///< when the rule that was found is one for suckling dams
  bool isBeforeBirth = false;
  std::string steps;

 private:
  Choice forDams() {
    Choice dams = step(1, all_.where("Geburt = TRUE", &Rule::hasCalved, true));
    if (!dams || !segment_.cowSince || isBefore(segment_.from, *segment_.cowSince)) return {};

    // A farm that sells milk has dairy cows, if the category knows such.
    const bool isDairy =
        step(2, dams.where("Verkehrsmilch = TRUE", &Rule::farmSellsMilk, true)) && segment_.farmSellsMilk;
    dams = dams.where(isDairy ? "Verkehrsmilch = -1" : "Verkehrsmilch = 0", &Rule::farmSellsMilk, isDairy);

    weaning = weaningOf(segment_);
    if (!weaning)
      dams = dams.where("Saeugezeit = FALSE", &Rule::isSuckling, false);
    else if (Choice suckling = step(3, dams.where("Saeugezeit = TRUE", &Rule::isSuckling, true)))
      dams = std::move(suckling);
    else
      weaning.reset();

    const bool goesBySex =
        !!step(4, dams.where("Geschlecht <> NULL", [](const Rule& rule) { return rule.sex.has_value(); }));
    return goesBySex ? step(5, dams.ofSex(sex())) : step(6, dams);
  }

  /// The rules for the animals' sex if one of them fits, else those for both. Among them the weight decides
  /// where there is one and the rules have weights; else the age does.
  Choice forOthers() {
    const Choice others = all_.where("Geburt = FALSE", &Rule::hasCalved, false);
    Choice rules = step(7, others.ofSex(sex()));
    const bool hasOwnRule = rules && (goesByWeight(8, rules) ? step(9, rules.ofWeight(weight()))
                                                             : step(10, rules.ofAge(segment_.age)));
    if (!hasOwnRule) rules = others.ofSex(std::nullopt);
    if (goesByWeight(11, rules)) return step(12, rules.ofWeight(weight()));

    Choice ofAge = step(13, rules.ofAge(segment_.age));
    // Groups have no age: 0 days are an age only for animals that came on the day of their birth. Without a
    // weight that tells their class, they are in the only one that there is.
    if (segment_.age == 0 && !isSameDay(segment_.moved, segment_.born)) {
      ofAge.rules.clear();
      if (!segment_.isOfAnimal && all_.areOfOneClass()) ofAge.rules = all_.rules;
    }
    isBeforeBirth = segment_.age < 0;
    return ofAge;
  }

  bool goesByWeight(int number, const Choice& rules) {
    return step(number, rules.withWeights()) && segment_.weightPerHead() > 0;
  }
  /// An animal that moves is in the class that it reaches by the end of the day. After that it changes on the
  /// nearest day, as outgrowsWeight tells, whenever the period begins.
  double weight() const {
    const double gain = segment_.measuredGain != 0 ? segment_.measuredGain : segment_.subcategory.dailyGain;
    const double days = segment_.continues ? 1 - almostHalf : 1;
    return wholePart(segment_.weightPerHead() + days * gain / 1000);
  }
  std::int32_t sex() const {
    return segment_.sex == Tiergeschlecht::Weiblich ? Tiergeschlecht::Weiblich : Tiergeschlecht::Maennlich;
  }

  /// The number is that under which a warning lists the filter.
  Choice step(int number, Choice choice) {
    if (explains_) steps += "\r\n\r\n" + std::to_string(number) + ".\r\n" + choice.filter;
    return choice;
  }

  const Choice all_;
  const typZwischenresultat& segment_;
  const bool explains_;
};

/// The day on which the animals grow out of the rule's weights, if they do in so many days. It is not the
/// first.
OptionalDate outgrowsWeight(const typZwischenresultat& segment, const Rule& rule, int days) {
  const double weight = segment.weightPerHead(), gain = segment.subcategory.dailyGain;
  if (gain <= 0 || weight <= 0 || rule.toWeight <= weight) return {};
  const double needed = std::max(nearestWhole((rule.toWeight - weight) * 1000 / gain), 1.0);
  return needed < days ? plusDays(segment.from, needed) : OptionalDate();
}

OptionalDate outgrowsAge(const typZwischenresultat& segment, const Rule& rule, int days) {
  const double needed = std::trunc(rule.toAge - segment.age);
  return needed > 0 && needed < days ? plusDays(segment.from, needed) : OptionalDate();
}

}  // namespace

double Classifier::yieldOf(std::int32_t category, int year) {
  const auto& classes = rules_.of(category, year, codes_);
  return classes.empty() ? 0 : classes.front().code->Wert2.value_or(0);
}

double Classifier::yieldOfClass(const typZwischenresultat& segment) {
  const Search search(rules_.of(segment.category, yearOf(segment.from), codes_), segment, false);
  const double former = segment.subcategory.yield;
  return search.found ? search.found.rules.front().code->Wert2.value_or(former) : former;
}

OptionalDate Classifier::BestimmenUnterkategorie(typZwischenresultat& segment) {
  const int year = yearOf(segment.from);
  const CodeBook::Code* const category = codes_.find(Codefamilie::Tierkategorien, segment.category, year);
  const auto& rules = rules_.of(segment.category, year, codes_);
  if (!category || rules.empty()) {
    if (warnedOfCategories_.insert(segment.category).second) messages_.warnOfCategory(segment.category);
    return {};
  }

  const Search search(rules, segment, explains_);
  const double formerYield = segment.subcategory.yield;
  if (!search.found) {
    const std::string details = explains_ ? "\r\n\r\n" + search.steps + "\r\n\r\n" + Rules::statement : "";
    if (segment.isOfAnimal || warnedOfGroups_.insert(segment.group).second)
      messages_.warnOfSubcategory(segment, category->name, search.isBeforeBirth,
                                  search.found.filter + details);
    segment.subcategory = {};
    segment.subcategory.yield = formerYield;
    return {};
  }

  const auto& [rule, code] = search.found.rules.front();
  segment.subcategory = {.code = rule->subcategory,
                         .name = code->name,
                         .categoryName = category->name,
                         .livestockUnit = code->Wert,
                         .yield = code->Wert2.value_or(formerYield)};
  BerechnenTageszuwachs(segment, rule->dailyGain);
  return nextChange(segment, *rule, search.weaning);
}

/// A measured gain goes before the standard, even one so far from it that a weight must have been mistyped.
void Classifier::BerechnenTageszuwachs(typZwischenresultat& segment, double standardGain) {
  constexpr double mostTimesOff = 10;
  const double measured = segment.measuredGain;
  segment.subcategory.dailyGain = measured != 0 ? measured : standardGain;
  const bool isPlausible =
      measured == 0 || standardGain == 0 || std::abs(measured - standardGain) <= mostTimesOff * standardGain;
  const std::pair unit(segment.animal, segment.isOfAnimal ? 0 : segment.group);
  if (isPlausible || unit == warnedOfGain_) return;
  warnedOfGain_ = unit;
  messages_.warnOfGain(segment);
}

OptionalDate Classifier::nextChange(const typZwischenresultat& segment, const Rule& rule,
                                    OptionalDate weaning) const {
  const int daysLeft = daysBetween(segment.from, period_.last) + 1;
  const OptionalDate change =
      earliest({period_.startsAfter(segment.from) ? period_.first : OptionalDate(), nextCalving(segment),
                weaning, outgrowsWeight(segment, rule, daysLeft), outgrowsAge(segment, rule, daysLeft)});
  return change && !period_.endsBefore(*change) ? change : OptionalDate();
}

}  // namespace vmreport::movements
