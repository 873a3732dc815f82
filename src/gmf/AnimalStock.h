#pragma once

#include <cstdint>
#include <vector>

#include "frame/Farm.h"
#include "nutrientbalance/livestock/Livestock.h"

namespace vmreport {

/// The groups of animals in the forage test. The ration of the first two is tested.
struct GmfGruppe {
  enum : std::int32_t { Rindvieh = 1, UebrigeRaufutterverzehrer = 2, UebrigeTiere = 3 };
};

/// The farm's animals of one category of the nutrient balance, with what the farmer recorded for the forage
/// test.
struct AnimalStock {
  std::int32_t category = 0;
  std::int32_t group = 0;  ///< see GmfGruppe
  Headcount animals = {};
  double concentrate = 0;                        ///< see isConcentrateRecordedByUnit
  double summeredAnimals = 0, summeredDays = 0;  ///< the days of all of them together
  double summerConcentrate = 0;                  ///< decitonnes
  double meadowForage = 0;                       ///< decitonnes of dry matter, for pigs and poultry
};

/// The stock of the farm year and plan variant, by category; one that is kept in several ways comes once for
/// each. A category without a group is left out. Errors are left to the caller's trap.
std::vector<AnimalStock> animalStock(const Farm& farm);

}  // namespace vmreport
