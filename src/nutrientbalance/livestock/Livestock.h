#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "frame/Farm.h"
#include "refdata/Record.h"

// What all calculations of the livestock share: its categories, and how the farm's animals get into them.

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
  return places + animalDays / daysOfYear;
}

/// The manure livestock units (DGVE) that so many kilograms stand for: the mean of what nitrogen and
/// phosphate say, or what the one says that there is.
double manureUnits(double Ntot, double P2O5);

/// Missing when the catalogue lacks the category in the year; its number when only a translation is missing.
Value nameOfCategory(const Farm&, std::int32_t category);

/// The category's row of vmTierUnterkategorie906 in the farm year: intake, unit, standard feed and limits.
Record normsOfCategory(const Farm&, std::int32_t category);

/// The yearly excretion of one unit by the category's first norm; missing when there is none.
Value excretionNorm(const Farm&, std::int32_t nutrient, std::int32_t category);

/// From the farm's own categories (Bezugselementcode) to those of the balance (Elementcode), by a Zusatzcode.
std::string linksOfCategories();

/// The animals of the farm year and plan variant, as "stock" with the "link" to each category of the balance
/// (link.Elementcode) that their own category can lead to. A condition on link.Zusatzcode picks one.
std::string fromLinkedStock();

/// The additional code that the farm's way of keeping gives the stock; it takes the parameters below.
std::string keepingOfStock();
std::vector<Parameter> keepingOfFarm(const Farm&);

/// Up to this year the farm record says what kind of suckler cows there are; later each record of animals.
constexpr std::int16_t lastYearOfFarmWideSucklerCows = 2015;

}  // namespace vmreport
