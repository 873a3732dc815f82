#pragma once

#include <vector>

#include "nutrientbalance/crops/FeedRecords.h"
#include "nutrientbalance/crops/GrownCrops.h"

namespace vmreport {

/// Where the farm's own roughage comes from, in decitonnes of dry matter. Nobody weighs what grassland
/// yields, so the last meadow of the list is taken to have yielded what is left of the production. Where the
/// list ends with anything else, an extensive meadow without an area is added for it.
class RoughageSources {
 public:
  /// What becomes of the list of a farm that has no source at all.
  enum class Empty { Stays, GetsMeadow };

  /// Errors are left to the caller's trap.
  RoughageSources(const Farm& farm, double production, Empty empty = Empty::Stays);

  const std::vector<FedResidue>& residues() const { return residues_; }
  /// With the yields that the farmer recorded; an added meadow has none.
  const std::vector<GrownCrop>& crops() const { return crops_; }
  /// The last of crops(), which takes the remainder; null in an empty list.
  const GrownCrop* meadow() const { return crops_.empty() ? nullptr : &crops_.back(); }

  /// What one of crops() counts with.
  float harvestOf(const GrownCrop& crop) const { return &crop == meadow() ? remainder_ : crop.harvest(); }
  float yieldOf(const GrownCrop& crop) const {
    return &crop == meadow() ? toSingle(divideOrZero(remainder_, crop.area)) : crop.yield;
  }

  /// What the residues and the recorded harvests come to.
  float recorded() const { return recorded_; }
  /// The meadow's recorded harvest in whole decitonnes, and what stands in its place.
  float replaced() const { return replaced_; }
  float remainder() const { return remainder_; }
  /// The other sources alone are more than the production.
  bool isOverdrawn() const { return overdrawn_; }

 private:
  std::vector<FedResidue> residues_;
  std::vector<GrownCrop> crops_;
  float recorded_ = 0, replaced_ = 0, remainder_ = 0;
  bool overdrawn_ = false;
};

}  // namespace vmreport
