#pragma once

#include "nutrientbalance/crops/CropRequirement.h"

namespace vmreport {

/// What vegetables, fruit, vines and other special crops need: a row for each crop and parcel, by the crop's
/// norms per hectare and the parcel's soil, and one for the high-stem fruit trees.
class clsSBNaehrbedarfSK : public CropRequirement {
 public:
  explicit clsSBNaehrbedarfSK(Farm farm = {});

  void Berechnen();
  double SKFlaeche() const { return area(); }

 private:
  void addCrop(const std::string& label, float hectares, const Nutrients& norms, const Nutrients& soil,
               float land);
  void addFruitTrees();
};

}  // namespace vmreport
