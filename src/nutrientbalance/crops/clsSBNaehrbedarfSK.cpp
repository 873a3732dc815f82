/*
 * Fills a table with the nutrient need of special crops by parcel. Berechnen hands the work to
 * compute of the base class: it walks the crops of the query, then adds the fruit trees. Both go
 * through addCrop, which writes the visible columns and passes on the norms, the need for the
 * whole area and the land to be counted.
 */
#include "nutrientbalance/crops/clsSBNaehrbedarfSK.h"

#include "land/clsSROekoflaechen.h"
#include "nutrientbalance/crops/GrownCrops.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

// The keys that addCrop fills must match these names.
const Columns columns = {{"Bezeichnung", Kind::Text, 150}, {"Flaeche", Kind::Single},
                         {"PNormfaktor", Kind::Single},    {"KNormfaktor", Kind::Single},
                         {"MgNormfaktor", Kind::Single},   {"NBedarf", Kind::Long}};

// Rows are kept apart by parcel and soil factors; Berechnen reads the aliases given here, so both
// must change together.
const std::string cropsByParcel = CropQuery{
    .condition = "crop.KulturTyp BETWEEN " + literal(KulturTyp::Hauptkultur) + " AND " +
                 literal(KulturTyp::UebrigeOekoflaeche),
    .apartBy = {{"parcel.Bezeichnung", "ParzellenName"},
                {"parcel.Korrektur_P", "FaktorP"},
                {"parcel.Korrektur_K", "FaktorK"},
                {"parcel.Korrektur_Mg",
                 "FaktorMg"}}}.statement();

/// The crop number under which the norms of high-stem fruit trees stand.
constexpr std::int32_t fruitTreeNorms = 9918;

}  // namespace

clsSBNaehrbedarfSK::clsSBNaehrbedarfSK(Farm farm) : CropRequirement(columns, std::move(farm)) {}

void clsSBNaehrbedarfSK::Berechnen() {
  compute([&] {
    forEachCrop(farm(), cropsByParcel, specialCropSections, [&](const GrownCrop& crop, const Recordset& row) {
      // Nitrogen has no soil correction, hence the fixed 1 in first place; 1 is also the fallback
      // for the other factors.
      const Nutrients soil{1, row.number("FaktorP", 1), row.number("FaktorK", 1), row.number("FaktorMg", 1)};
      addCrop(crop.label + " - " + row.text("ParzellenName"), crop.area, crop.norms, soil, crop.ownLand());
    });
    addFruitTrees();
  });
}

// The need is norm times soil factor times hectares: a P2O5 norm of 60 with factor 1.2 on 2
// hectares gives 144. NBedarf shows the nitrogen norm per hectare, not this product.
void clsSBNaehrbedarfSK::addCrop(const std::string& label, float hectares, const Nutrients& norms,
                                 const Nutrients& soil, float land) {
  add({{"Bezeichnung", label},
       {"Flaeche", hectares},
       {"PNormfaktor", soil.P2O5},
       {"KNormfaktor", soil.K2O},
       {"MgNormfaktor", soil.Mg},
       {"NBedarf", norms.N}},
      norms, norms.map(std::multiplies(), soil) * hectares, land);
}

/// They stand on grassland, which has their land.
void clsSBNaehrbedarfSK::addFruitTrees() {
  // The areas must be calculated before the trees are asked for.
  clsSROekoflaechen areas(farm());
  areas.Berechnen("", "");
  if (areas.Hochstammbaeume() <= 0) return;
  const clsvmEigenschaft codes(farm());
  const std::string label =
      codes.GetText(Codefamilie::Oekoflaechentypen, Hochstammbaum) + " " +
      codes.GetText(Codefamilie::Oekoflaechentypen, Hochstammbaum, clsvmEigenschaft::Zusatztext);
  // Neutral factors leave the norms as they are, and land of 0 avoids counting the grassland
  // twice.
  addCrop(label, toSingle(areas.OekoflaecheHochstammbaeume()), normsOfCrop(farm(), fruitTreeNorms),
          {1, 1, 1, 1}, 0);
}

}  // namespace vmreport
