#pragma once

#include <string_view>

#include "host/Databases.h"

namespace vmreport {

/// New databases in memory that hold only the given rows, written as in a data file:
///
///   const FarmFixture fixture("[vmErntejahr]\n Jahr | EmissionsminderndeVerfahren\n 2026 | 3.5");
///   table.VelmoraDB(fixture.farm);
class FarmFixture : public Databases {
 public:
  explicit FarmFixture(std::string_view rows = {});
};

}  // namespace vmreport
