#pragma once

#include <functional>
#include <string>
#include <vector>

#include "frame/Farm.h"
#include "land/ParcelCrops.h"
#include "refdata/Codes.h"
#include "refdata/Nutrients.h"

// The crops of a farm year and plan variant as the nutrient balance and the forage test list them. Errors are
// left to the caller's trap.

namespace vmreport {

/// The sections of the balance's crop structure.
struct CropSections {
  std::int16_t first, last;
};
inline constexpr CropSections roughageSection{1, 1}, arableSection{2, 2}, specialCropSections{3, 8};

/// The groups of the roughage section.
struct Futtergruppe {
  enum : std::int32_t {
    Zwischenfutter = 9,
    ExtensiveWiese = 10,
    ExtensiveWeide = 11,
    Streueflaeche = 12,
    WenigIntensiveWiese = 13,
    MittelintensiveWiese = 14,
    IntensiveWiese = 15,
  };
};
inline bool isGrassland(std::int32_t group) {
  return group >= Futtergruppe::ExtensiveWiese && group <= Futtergruppe::IntensiveWiese;
}

/// Parcel crops of one crop and kind, taken together.
struct GrownCrop {
  std::int32_t number = 0;
  std::int32_t kind = 0;   ///< see KulturTyp
  std::int32_t group = 0;  ///< within its section
  std::string name;
  std::string label;  ///< the name, which says so of a second crop
  float area = 0;
  float yield = 0;  ///< per hectare, weighted by area
  double standardYield = 0;
  Nutrients norms;

  float harvest() const { return yield * area; }
  float ownLand() const { return isCountedElsewhere(kind) ? 0 : area; }
};

/// Which parcel crops are taken, and what keeps them apart.
struct CropQuery {
  /// A condition on "crop" and its "parcel".
  std::string condition;
  /// Expressions on the two, each with its name in the rows.
  struct Column {
    std::string expression, name;
  };
  std::vector<Column> apartBy = {}, summed = {};
  /// Otherwise a crop's place in the structure must be one of the farm year.
  bool placeOfAnyYear = false;

  std::string statement() const;
};

/// Catch crops and main crops, but for the biodiversity areas.
std::string isHarvested();

/// Visits the crops of these sections that the statement of a CropQuery finds, in the order of the structure,
/// then by crop number, kind and what else keeps them apart. The row also has the crop's MaxErtragNKorr.
void forEachCrop(const Farm& farm, const std::string& statement, CropSections sections,
                 const std::function<void(const GrownCrop&, const Recordset& row)>& visit);

std::vector<GrownCrop> roughageCrops(const Farm& farm);

/// N, P2O5, K2O and Mg that a crop needs, per hectare or per decitonne of its harvest.
Nutrients normsOfCrop(const Farm& farm, std::int32_t crop);

}  // namespace vmreport
