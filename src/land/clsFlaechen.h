#pragma once

#include <algorithm>

#include "refdata/Codes.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The area figures of a farm year and plan variant, in hectares: what the farm's crops are by the rotation
/// structure. Every figure is 0 until Berechnen() has run without error.
class clsFlaechen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void DuengbareFlaecheCode(std::int16_t element) { fertilisable_ = element; }
  void SpezialkulturenCode(std::int16_t element) { special_ = element; }

  void Berechnen();
  /// Counts the parcels with a crop that may be fertilised.
  void BerechnenParzellen();

  /// Agricultural area; from 2014 on without building land.
  float LNFlaeche() const {
    return year() < 2014 ? areas_.agricultural : areas_.agricultural - BauzonenFlaeche();
  }
  float OAFlaeche() const { return areas_.openArable; }
  float DFlaeche() const { return areas_.fertilisable; }
  float SKFlaeche() const { return areas_.special; }
  float AKFlaeche() const { return areas_.arable; }
  /// Of the agricultural area.
  float BauzonenFlaeche() const { return toSingle(std::max(areas_.buildingLand, 0.0)); }

  /// A crop number grown as two kinds of crop counts twice.
  std::int32_t AnzahlDuengbareKulturen() const { return fertilisableCrops_; }
  /// Counted anew, also without Berechnen().
  std::int32_t AnzahlDuengbareParzellen();

 private:
  struct Areas {
    float agricultural = 0, openArable = 0, fertilisable = 0, special = 0, arable = 0;
    double buildingLand = 0;
  };

  std::int16_t fertilisable_ = DuengbareFlaeche;
  std::int16_t special_ = Spezialkulturen;
  Areas areas_;
  std::int32_t fertilisableCrops_ = 0, fertilisableParcels_ = 0;
};

}  // namespace vmreport
