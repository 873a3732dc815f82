#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's own roughage in the forage test: a row for each of its RoughageSources, and how much of it is
/// from meadows and pastures. Hectares and decitonnes of dry matter; every figure is 0 until Berechnen() has
/// run without error.
class clsGMFGFProduktion : public FarmReader {
 public:
  explicit clsGMFGFProduktion(Farm farm = {});

  /// The roughage that the farm must have produced.
  void GFprod(double production) { production_ = production; }
  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

  double GFProduktionGrünfläche() const { return totals_.grassland; }
  double GFProduktionZwischenfutterfläche() const { return totals_.catchCropLand; }
  double GesamtTSmengeGFProduktion() const { return totals_.all; }
  double TSmengeGFProduktionWiesenWeiden() const { return totals_.fromMeadows; }
  double TSmengeGFProduktionUebrige() const { return totals_.all - totals_.fromMeadows; }

  /// Less than nothing is left for the meadow that takes the remainder.
  bool GFTSMengeDifferenzkleiner0() const { return totals_.overdrawn; }
  /// Only the nutrient balance judges that meadow's yield.
  bool GFTSAbweichnungStandard() const { return false; }

 private:
  struct Totals {
    float grassland = 0, catchCropLand = 0, all = 0, fromMeadows = 0;
    bool overdrawn = false;
  };

  void add(const std::string& label, std::int32_t group, double standardYield, float area, float yield,
           float harvest);

  double production_ = 0;
  Totals totals_;
  Recordset result_;
};

}  // namespace vmreport
