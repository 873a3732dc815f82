/*
 * Loads the assigned rules once and answers which apply to a category, or to a sub-category, in a
 * year. A rule reaches its category only through the code table, so the lookup by category joins
 * the two and keeps each answer. The answers point into the rule list, which does not change after
 * the constructor.
 */
#include "animals/movements/Rules.h"

#include <algorithm>
#include <tuple>

namespace vmreport::movements {

namespace {

// Keeps a blank apart from a stated 0, which for a window is a real lower bound.
template <class T>
std::optional<T> ifGiven(const Value& value) {
  if (isBlank(value)) return {};
  return valueOr<T>(value);
}

bool holdsIn(const Rule& rule, int year) {
  return rule.fromYear <= year && year <= rule.toYear;
}

}  // namespace

const char* const Rules::statement =
    "SELECT * FROM vmTierUnterkategorie905Zuordnung WHERE Zuordnung <> 0 AND GueltigAbJahr905 <= GueltigBisJahr905";

Rules::Rules(const Farm& farm) {
  for (const Recordset& row : farm.rows(statement)) {
    rules_.push_back({.subcategory = row.whole("Elementcode905"),
                      .fromYear = row.whole("GueltigAbJahr905"),
                      .toYear = row.whole("GueltigBisJahr905"),
                      .hasCalved = row.flag("Geburt"),
                      .farmSellsMilk = row.flag("Verkehrsmilch"),
                      .isSuckling = row.flag("Saeugezeit"),
                      .sex = ifGiven<std::int32_t>(row["Geschlecht"]),
                      .fromWeight = ifGiven<double>(row["abGewicht"]),
                      .fromAge = ifGiven<double>(row["abAlter"]),
                      .toWeight = row.number("bisGewicht"),
                      .toAge = row.number("bisAlter"),
                      .dailyGain = row.number("Tageszuwachs")});
  }
}

const std::vector<Rules::OfYear>& Rules::of(std::int32_t category, int year, const CodeBook& codes) {
  // Only category and year are the key, so each call must pass the same code table. An empty
  // answer is kept, too.
  const auto [known, isNew] = ofCategory_.try_emplace({category, year});
  std::vector<OfYear>& found = known->second;
  if (!isNew) return found;
  for (const Rule& rule : rules_) {
    const CodeBook::Code* const code = codes.find(Codefamilie::Unterkategorien, rule.subcategory, year);
    if (holdsIn(rule, year) && code && code->Bezugstyp == Codefamilie::Tierkategorien &&
        code->Bezugselementcode == category)
      found.push_back({&rule, code});
  }
  // Stable, so rules with the same sequence number stay in the order in which they were read.
  std::ranges::stable_sort(found, {}, [](const OfYear& entry) { return entry.code->Sequenznummer; });
  return found;
}

const Rule* Rules::lowestOf(std::int32_t subcategory, int year) const {
  const Rule* lowest = nullptr;
  for (const Rule& rule : rules_) {
    if (rule.subcategory == subcategory && holdsIn(rule, year) && (!lowest || comesEarlier(rule, *lowest)))
      lowest = &rule;
  }
  return lowest;
}

// An empty optional sorts before any number: a rule without a lower weight comes ahead of one from
// 0 kg. Age decides only between equal weights.
bool comesEarlier(const Rule& rule, const Rule& other) {
  return std::tie(rule.fromWeight, rule.fromAge, rule.subcategory) <
         std::tie(other.fromWeight, other.fromAge, other.subcategory);
}

}  // namespace vmreport::movements
