#pragma once

#include "nutrientbalance/crops/CropRequirement.h"

namespace vmreport {

struct FedResidue;
struct GrownCrop;

/// What the farm's own roughage needs: a row for each of its RoughageSources. Quantities are decitonnes of
/// dry matter. Leaves the straw and the beet leaves that were fed in the property bag.
class clsSBNaehrbedarfGF : public CropRequirement {
 public:
  explicit clsSBNaehrbedarfGF(Farm farm = {});

  /// The roughage that the farm must have produced.
  void GFprod(double production) { production_ = production; }
  void Berechnen();

  double GFFlaeche() const { return area(); }
  /// Straw fed, and the harvest of grassland with little or no fertiliser.
  double GFnaehrstoffarm() const { return nutrientPoor_; }
  /// Roughage of unfertilised grassland that is fed on the farm, and the phosphate that it brings to the
  /// manure.
  double GFT() const { return transfer_; }
  double P2O5BedarfJahrGFT() const { return static_cast<float>(transfer_ * 0.4); }

  // Warnings about the meadow that takes the remainder: less than nothing is left, or its yield is unlikely.
  bool GFTSMengeDifferenzkleiner0() const { return overdrawn_; }
  bool GFTSAbweichnungStandard() const { return unlikelyYield_; }

  /// Whether a yield per hectare lies outside of what this group of grassland gives.
  static bool TestGFAbweichungStandard(std::int32_t group, float yield);

 private:
  /// Returns the straw among them.
  float addResidues(const std::vector<FedResidue>& residues);
  void addCrop(const GrownCrop& crop, float yield, float harvest);
  float transfer(float unfertilisedHarvest) const;

  double production_ = 0;
  float nutrientPoor_ = 0, transfer_ = 0;
  bool overdrawn_ = false, unlikelyYield_ = false;
};

}  // namespace vmreport
