#pragma once

#include <optional>

#include "nutrientbalance/crops/CropRequirement.h"

namespace vmreport {

struct GrownCrop;

/// What the arable crops need: rows for the straw and other residues that were sold, for the crops with
/// nitrogen by area and the other nutrients by harvest, and for the few crops with all norms by area.
class clsSBNaehrbedarfAK : public CropRequirement {
 public:
  explicit clsSBNaehrbedarfAK(Farm farm = {});

  /// Where the varieties' properties stand; unless it is set, the database that the host opened.
  void SharedDB(ConnectionPtr database) { shared_ = std::move(database); }
  void Berechnen();
  double AKFlaeche() const { return area(); }

  // Nitrogen per hectare for a yield, without and with a claim that it is above the standard: see
  // NitrogenNorm.
  double NBedarfskorrekturNichtUeberdurchErtrag(std::int32_t lMaxErtragNKorr,
                                                double dMittelwertStandardertrag,
                                                double dGewichteterFeldertrag, float fNStandardBedarf,
                                                float fKorrekturfaktorSB) const;
  double NBedarfskorrekturUeberdurchErtrag(std::int32_t lMaxErtragNKorr, double dMittelwertStandardertrag,
                                           double dGewichteterFeldertrag, float fNStandardBedarf,
                                           float fKorrekturfaktorSB) const;

 private:
  struct Nitrogen {
    double perHectare;
    std::string shown;
  };

  void addResiduesSold();
  void addCropByHarvest(const GrownCrop& crop, const Recordset& row);
  void addCropByArea(const GrownCrop& crop);
  Nitrogen nitrogenOf(const GrownCrop& crop, const Recordset& row) const;
  /// Kilograms per hectare that a potato variety needs more or less.
  std::optional<std::int32_t> varietyStep(std::int32_t crop, std::int32_t variety) const;

  ConnectionPtr shared_;
};

}  // namespace vmreport
