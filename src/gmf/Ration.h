#pragma once

#include <cstdint>

namespace vmreport {

/// The yearly ration of the animals that eat roughage, losses included, in decitonnes of dry matter.
struct Ration {
  double total = 0;
  double meadowForage = 0, otherRoughage = 0, concentrate = 0, byProducts = 0;

  /// In percent with one decimal, as it is printed and judged; 0 of no ration.
  double share(double part) const;
};

/// The regions that the production zones belong to.
enum class Gebiet : std::int32_t { Keines = 0, Tal = 10, Berg = 50 };

/// The shares, in percent, that a region requires. Without a region all are 0.
struct RequiredShares {
  double meadowForage = 0;              ///< at least
  double roughage = 0;                  ///< at least, by-products included
  double concentrate = 0;               ///< at most
  double concentrateAndByProducts = 0;  ///< at most
};

/// The verdict on a ration, and which of the requirements it meets.
struct RationTest {
  RationTest(const Ration& ration, Gebiet region, std::int16_t year);

  RequiredShares required;
  bool meadowForage, roughage, concentrate;
  bool concentrateAndByProducts;  ///< decides from 2019 on
  /// Never without a region: nobody knows what the farm would have to meet.
  bool passed;
};

}  // namespace vmreport
