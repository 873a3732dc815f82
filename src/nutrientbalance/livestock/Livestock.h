#pragma once

#include <cstdint>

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

}  // namespace vmreport
