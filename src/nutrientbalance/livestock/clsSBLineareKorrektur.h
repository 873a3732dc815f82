#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Pigs whose feed holds more or less protein and phosphorus than the standard feed excrete more or less
/// nitrogen and phosphate: a percentage for each gram, down to a lowest value.
class clsSBLineareKorrektur : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// 1 when the farm has fully recorded a feed for its pigs that is not the standard one, else 0.
  std::int32_t LineareKorrektur() const;
  /// The same for one category.
  bool LineareKorrekturTierkategorie(std::int32_t category) const;

  /// The standard excretion of Ntot, Nges or P2O5 as the recorded feed changes it; where the feed's content
  /// is not recorded, it stands. Other nutrients give 0.
  double Berechnen(double standard, std::int32_t category, std::int32_t nutrient) const;
};

}  // namespace vmreport
