#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The soil-cover check of a farm year and plan variant: how the open arable land is covered over winter. The
/// area of each main crop is split into parts below a previous crop, a catch crop, or the main crop itself;
/// each part is a row with its verdict.
class clsSRBodenbedeckung : public FarmReader {
 public:
  clsSRBodenbedeckung();
  /// Runs the check.
  explicit clsSRBodenbedeckung(Farm farm);
  /// Runs the check anew, and is therefore written last.
  void Sprache(std::int16_t language);

  Recordset CloneRS() const { return result_.Clone(); }

  double OffeneAckerflaeche() const { return openArable_; }  ///< hectares, as the areas below
  /// Up to 3 ha of open arable land need no cover.
  bool isSmallFarm() const { return openArable_ <= 3; }
  std::int32_t AnzahlKulturenNichtErfuellt() const { return notMet_; }
  double SumZKFlaecheMitSaatbis30Sept() const { return sownInTime_; }
  double SumZKFlaecheMitErnteNach15Nov() const { return untilNovember_; }
  double SumZKFlaecheMitErnteNach15Feb() const { return untilFebruary_; }

  /// Whether a catch crop covers the soil long enough, by the codes of its sowing and harvest dates.
  static bool IstBodenbedeckungZwischenkulturErfuellt(std::int32_t lSaatZwischenkultur,
                                                      std::int32_t lErnteZwischenkultur,
                                                      std::int32_t lBetriebsjahr);

 private:
  struct MainCrop;

  void Berechnen();
  void list(Recordset& result);
  void addPreviousCrops(Recordset& result, MainCrop& mainCrop);
  void addCatchCrops(Recordset& result, MainCrop& mainCrop);
  /// Begins the row of a part of the crop's area, at most what is left of it. False when nothing is.
  bool beginPart(Recordset& result, MainCrop& mainCrop, double area);
  void endPart(Recordset& result, bool covered);

  Recordset result_;
  std::string coveredText_, uncoveredText_;
  double openArable_ = 0, sownInTime_ = 0, untilNovember_ = 0, untilFebruary_ = 0;
  std::int32_t notMet_ = 0;
};

}  // namespace vmreport
