#pragma once

#include <string>
#include <vector>

#include "frame/Farm.h"
#include "refdata/Nutrients.h"

// What the farmer recorded about feed in a farm year and plan variant. Lists come in the order of the
// products' names; errors are left to the caller's trap.

namespace vmreport {

/// A product's GFCodeSuisseBilanz.
struct GFCode {
  enum : std::int32_t {
    Wiesenfutter = 1,  ///< from meadows and pastures
    UebrigesGrundfutter = 2,
    AusserhalbFutterflaeche = 3,  ///< not grown on forage land: potatoes, beet pulp, corn-cob mix
    Stroh = 4,                    ///< roughage only as far as it is fed
    Ernterest = 5,                ///< other residues of arable crops
    KeinGrundfutter = 6,          ///< this and all above
  };
};

/// A product as the catalogue has it in the year.
struct Feed {
  std::string id, name;
  std::int32_t number = 0;
  std::int32_t code = GFCode::KeinGrundfutter;
  std::int32_t unit = 0;
  std::int32_t fedAs = 0;  ///< number of the product that has its yield and contents as dry feed
  double standardYield = 0;
  bool isByProduct = false;  ///< of food processing
  bool isCornCobMix = false;

  bool isStraw() const { return code == GFCode::Stroh; }
  /// Other than straw.
  bool isFromArableLand() const {
    return code == GFCode::AusserhalbFutterflaeche || code == GFCode::Ernterest;
  }
  bool isBeetLeaves() const;
};

/// Quantities are fresh matter in the product's unit; those of a sale are negative.
struct FeedRecord {
  Feed feed;
  double quantity = 0;
  double dryShare = 0;
  double nutrientPoor = 0, forFeeding = 0;  ///< parts of a purchase or sale
  std::int32_t animalCategory = 0;          ///< of a feeding
};

std::vector<FeedRecord> feedBoughtAndSold(const Farm& farm);
std::vector<FeedRecord> feedFed(const Farm& farm);

/// The nutrient contents of a catalogue product.
Nutrients contentsOfFeed(const Farm& farm, const std::string& product);

/// Straw or beet leaves of the farm's own arable land that were fed: roughage that no forage land yields.
struct FedResidue {
  Feed feed;
  std::string label;
  float dryMatter = 0;
  double standardYield = 0;
};
std::vector<FedResidue> residuesFed(const Farm& farm);
/// Nutrients per unit of its dry matter.
Nutrients contentsOf(const Farm& farm, const FedResidue& residue);

}  // namespace vmreport
