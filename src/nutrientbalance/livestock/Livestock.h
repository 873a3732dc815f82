#pragma once

#include <cmath>
#include <cstdint>
#include <map>
#include <set>

#include "frame/Farm.h"
#include "refdata/Record.h"

// What all calculations of the livestock share: its categories and their norms.

namespace vmreport {

/// Animal categories of the nutrient balance that have rules of their own.
struct Bilanzkategorie {
  enum : std::int32_t {
    Milchkuh = 10,
    SchweineTotal = 220,           ///< only in the feed records: all pigs together
    ZuchtschweineFerkel = 230,     ///< breeding sows with their piglets, the first category of pigs
    FerkelDerZuchtschweine = 232,  ///< only in the feed records: what those piglets are fed
    LetzteSchweine = 310,
  };
};

/// What animals excrete. Nges is the nitrogen that is left after the losses in stable and store.
struct Anfall {
  enum : std::int32_t { Ntot = 1, P2O5 = 2, K2O = 3, Mg = 4, Nges = 6 };
};

constexpr double daysOfYear = 365;

/// The number of animals over the year: the places, and the days of animals that were there for a while.
inline double averageStock(double places, double animalDays) {
  constexpr double noise = 1e-9;  // what records that cancel each other may leave is no animal
  const double stock = places + animalDays / daysOfYear;
  return std::abs(stock) < noise ? 0 : stock;
}

/// The animals of some records of vmGETier, added up.
struct Headcount {
  double places = 0, passingAnimals = 0, animalDays = 0;

  static Headcount of(const Recordset& record);
  Headcount& operator+=(const Headcount& more);
  /// Heads alone do not tell: those of a herd that goes to the alp for a while add up to 0.
  bool isEmpty() const { return places <= 0 && passingAnimals <= 0 && average() <= 0; }
  double average() const { return averageStock(places, animalDays); }
};

/// Takes out the groups of records whose `animals` are empty. A deduction, whose average stock is below 0,
/// stays where its category has animals to take it from.
template <class Key, class Group, class CategoryOf>
void discardEmptyGroups(std::map<Key, Group>& groups, CategoryOf categoryOf) {
  std::set<std::int32_t> withAnimals;
  for (const auto& [key, group] : groups)
    if (!group.animals.isEmpty()) withAnimals.insert(categoryOf(key));
  std::erase_if(groups, [&](const auto& entry) {
    const Headcount& animals = entry.second.animals;
    const bool deducted = animals.average() < 0 && withAnimals.contains(categoryOf(entry.first));
    return animals.isEmpty() && !deducted;
  });
}

/// Begins a row of a livestock table with the category's name and unit and the number of its animals. False,
/// and no row, when the catalogue lacks the category in the year.
bool beginCategoryRow(Recordset& table, const Farm&, std::int32_t category, const Headcount& animals);

/// Up to 2014 farmers recorded the kilograms of concentrate for one unit, since then the decitonnes for all.
inline bool isConcentrateRecordedByUnit(std::int16_t year) {
  return year <= 2014;
}
constexpr std::int16_t firstYearOfConcentrateByPlace = 2018;
/// From then on animals that were there for a while get no share of it, unless there are no places.
inline bool isConcentrateSharedAmongPlaces(std::int16_t year, double places) {
  return year >= firstYearOfConcentrateByPlace && places > 0;
}

/// The manure livestock units (DGVE) that so many kilograms stand for: the mean of what nitrogen and
/// phosphate say, or what the one says that there is.
double manureUnits(double Ntot, double P2O5);

/// The category's row of vmTierUnterkategorie906 in the farm year: intake, unit, standard feed and limits.
Record normsOfCategory(const Farm&, std::int32_t category);

/// The yearly excretion of one unit by the category's first norm; missing when there is none.
Value excretionNorm(const Farm&, std::int32_t nutrient, std::int32_t category);

}  // namespace vmreport
