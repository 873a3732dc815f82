/*
 * Works out the nutrients that the arable crops need and writes a row for each source of need.
 * Berechnen() adds the sold residues first, then the crops found by two queries that exclude each
 * other. For crops by harvest, phosphate and the like follow the yield, while nitrogen comes from
 * a NitrogenNorm per hectare, corrected for the potato variety. The two public correction methods
 * use the same norm, but take its figures from the caller.
 */
#include "nutrientbalance/crops/clsSBNaehrbedarfAK.h"

#include "frame/clsResource.h"
#include "nutrientbalance/crops/FeedRecords.h"
#include "nutrientbalance/crops/GrownCrops.h"
#include "nutrientbalance/crops/NitrogenNorm.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmKulturEigenschaft.h"
#include "refdata/clsvmKultursorteEigensc.h"

namespace vmreport {

namespace {

const Columns columns = {{"Bezeichnung", Kind::Text, 100},
                         {"UeberdurchschnErtragNitratProjekt", Kind::Text, 25},
                         {"NBedarfAckerGRUDAF", Kind::Text, 10},
                         {"Standardertrag", Kind::Long},
                         {"Flaeche", Kind::Single},
                         {"Ertrag_ha", Kind::Single},
                         {"Mengetotal", Kind::Long},
                         {"NBedarfAcker", Kind::Long},
                         {"NBedarfFutter", Kind::Double}};

/// The biodiversity area that is part of the crop, but gets no nitrogen.
enum : std::int32_t { Ackerschonstreifen = 7 };
/// The crops whose norms are all per hectare.
enum : std::int32_t { Hanf = 9, UebrigeMitBeitraegen = 306, UebrigeOhneBeitraege = 307, Schweineweide = 312 };
/// Among a crop's norms: the nitrogen for each decitonne of yield more or less.
constexpr std::int32_t nitrogenPerDecitonne = 8;

// The unit is tested on the norm that is valid in the year, since a crop may have several entries
// in vmKultur. Every unit code below that of the hectare counts as one by harvest.
const std::string hasNormsByHarvest =
    "crop.KulturNr IN (SELECT KulturNr FROM vmKultur WHERE Einheit_Naehrstoffbedarf < " +
    literal(Einheit::Hektare) + " AND " + validInYear("vmKultur") + ")";

// These fragments refer to the outer query's alias crop, so they work only inside a statement that
// uses that alias.
const std::string ofItsBiodiversityAreas =
    " FROM vmGEParzelleOekofläche AS area WHERE area.vmGEParzelleKulturID = crop.vmGEParzelleKulturID";
// Shared by the sort order, which puts strips first, and by the sum of their area, so both mean
// the same type.
const std::string isStrip = "area.OekoflächenTyp = " + literal(Ackerschonstreifen);

/// A parcel crop with biodiversity areas of several types stands with the strips, if it has one, and else
/// with its first type.
const std::string cropsByHarvest = CropQuery{
    .condition = isHarvested() + " AND " + hasNormsByHarvest,
    .apartBy = {{"IIF(crop.ErtragUeberStandardertrag, TRUE, FALSE)", "UeberStandard"},
                {"IIF(crop.Nitratprojekt62aGschG, TRUE, FALSE)", "Nitratprojekt"},
                {"crop.SortenNr", "Sorte"},
                {"(SELECT TOP 1 area.OekoflächenTyp" + ofItsBiodiversityAreas + " ORDER BY IIF(" + isStrip +
                     ", 0, 1), area.OekoflächenTyp)",
                 "Oekotyp"}},
    .summed = {{"(SELECT SUM(area.Menge)" + ofItsBiodiversityAreas + " AND " + isStrip + ")",
                "Streifen"}}}.statement();

// The subquery for the hectare accepts entries of any year. The last condition therefore keeps out
// a crop whose valid norm is by harvest, which would otherwise be counted by both queries.
const std::string cropsByArea =
    CropQuery{.condition =
                  isHarvested() + " AND crop.KulturNr IN (" +
                  literal(Hanf, UebrigeMitBeitraegen, UebrigeOhneBeitraege, Schweineweide) +
                  ") AND crop.KulturNr IN (SELECT KulturNr FROM vmKultur WHERE Einheit_Naehrstoffbedarf = " +
                  literal(Einheit::Hektare) + ") AND NOT (" + hasNormsByHarvest + ")",
              .placeOfAnyYear = true}
        .statement();

// A claimed yield goes before the nitrate project: a row with both flags shows the first remark
// alone.
Value remarkOnYield(const Recordset& row) {
  if (row.flag("UeberStandard")) return gResource->GetText("312.28");
  if (row.flag("Nitratprojekt")) return gResource->GetText("312.29");
  return Null;
}

}  // namespace

clsSBNaehrbedarfAK::clsSBNaehrbedarfAK(Farm farm) : CropRequirement(columns, std::move(farm)) {}

void clsSBNaehrbedarfAK::Berechnen() {
  compute([&] {
    addResiduesSold();
    forEachCrop(farm(), cropsByHarvest, arableSection,
                [&](const GrownCrop& crop, const Recordset& row) { addCropByHarvest(crop, row); });
    forEachCrop(farm(), cropsByArea, arableSection,
                [&](const GrownCrop& crop, const Recordset&) { addCropByArea(crop); });
  });
}

/// The crops' norms expect these to stay on the farm.
void clsSBNaehrbedarfAK::addResiduesSold() {
  // Sales have a negative quantity. Purchases and a quantity of 0 are passed over, as are feeds
  // that are neither straw nor harvest residues.
  for (const FeedRecord& record : feedBoughtAndSold(farm())) {
    const Feed& feed = record.feed;
    if (!(feed.isStraw() || feed.code == GFCode::Ernterest) || record.quantity >= 0) continue;
    // The rounded quantity serves both the row and the need, so that the shown total times the
    // contents gives the shown nutrients.
    const std::int32_t sold = toLong(-record.quantity);
    const Nutrients contents = contentsOfFeed(farm(), feed.id);
    add({{"Bezeichnung", feed.name + " " + gResource->GetText("312.26")},
         {"NBedarfAckerGRUDAF", "0"},
         {"Standardertrag", feed.standardYield},
         {"Flaeche", 0},
         {"Ertrag_ha", 0},
         {"Mengetotal", sold},
         {"NBedarfFutter", contents.N}},
        contents, contents * sold);
  }
}

void clsSBNaehrbedarfAK::addCropByHarvest(const GrownCrop& crop, const Recordset& row) {
  const bool hasStrips = row.whole("Oekotyp") == Ackerschonstreifen;
  const Nitrogen nitrogen = nitrogenOf(crop, row);
  // This multiplies all nutrients by the harvest, nitrogen too. The next statement must follow it,
  // because it replaces that nitrogen with one by area.
  Nutrients need = crop.norms * crop.harvest();
  // The strips stay in the crop's shown area but get no nitrogen: 3 hectares with 0.5 of strips at
  // 120 kg need 2.5 * 120 = 300 kg.
  need.N = (crop.area - row.single("Streifen")) * nitrogen.perHectare;
  add({{"Bezeichnung", hasStrips ? crop.name + " " + gResource->GetText("312.27") : crop.label},
       {"UeberdurchschnErtragNitratProjekt", remarkOnYield(row)},
       {"NBedarfAckerGRUDAF", nitrogen.shown},
       {"Standardertrag", crop.standardYield},
       {"Flaeche", crop.area},
       {"Ertrag_ha", crop.yield},
       {"Mengetotal", crop.harvest()},
       {"NBedarfFutter", 0}},
      crop.norms, need, crop.ownLand());
}

// Every nutrient is multiplied by the area here, so yield, standard and harvest are shown as 0.
// The per-unit norms are passed on for the pig pasture alone; the other crops give empty ones,
// though their need is counted in full.
void clsSBNaehrbedarfAK::addCropByArea(const GrownCrop& crop) {
  const bool isPigPasture = crop.number == Schweineweide;
  // A pig pasture grown as a second crop keeps its ordinary label instead of the name with the
  // remark.
  const bool hasRemark = isPigPasture && crop.kind != KulturTyp::Zweitkultur;
  add({{"Bezeichnung", hasRemark ? crop.name + " " + gResource->GetText("312.31") : crop.label},
       {"NBedarfAckerGRUDAF", toText(toSingle(crop.norms.N))},
       {"Standardertrag", 0},
       {"Flaeche", crop.area},
       {"Ertrag_ha", 0},
       {"Mengetotal", 0}},
      isPigPasture ? crop.norms : Nutrients(), crop.norms * crop.area, crop.ownLand());
}

clsSBNaehrbedarfAK::Nitrogen clsSBNaehrbedarfAK::nitrogenOf(const GrownCrop& crop,
                                                            const Recordset& row) const {
  // The fields are filled by position: highest yield, standard yield, nitrogen at the standard,
  // nitrogen per decitonne. The two doubles and floats would swap without an error.
  const NitrogenNorm norm{row.whole("MaxErtragNKorr"), crop.standardYield, toSingle(crop.norms.N),
                          clsvmKulturEigenschaft(farm()).Gehalt(Codefamilie::Naehrstoffnormen,
                                                                nitrogenPerDecitonne, crop.number)};
  const bool claimed = row.flag("UeberStandard");
  const auto variety = varietyStep(crop.number, row.whole("Sorte"));
  // The variety's correction is added after the yield's, so neither the cap at the highest yield
  // nor the proportion for a poor yield touches it.
  const double perHectare =
      (claimed ? norm.forClaimedYield(crop.yield) : norm.forOrdinaryYield(crop.yield, year())) +
      variety.value_or(0);
  // Rounding is for the text only; the need is reckoned with the unrounded perHectare.
  const auto whole = [](double kilograms) { return toText(toLong(toSingle(kilograms))); };
  // A claim is shown as its two parts: 140 at the standard and a step of 20 read "140 + 20". With
  // a variety's correction the single total 160 plus that correction is shown, even if the
  // correction is 0.
  return {perHectare, claimed && !variety
                          ? toText(norm.atStandardYield) + " + " + whole(norm.step(crop.yield))
                          : whole(perHectare)};
}

// An empty result means that the variety has no entry, which differs from a correction of 0:
// nitrogenOf() chooses its text by it.
std::optional<std::int32_t> clsSBNaehrbedarfAK::varietyStep(std::int32_t crop, std::int32_t variety) const {
  clsvmKultursorteEigensc properties(farm());
  // Database, crop and variety are set before the question whether the entry exists, and its value
  // is read only after a yes.
  properties.VelmoraDB(shared_ ? shared_ : gSharedDB);
  properties.KulturNr(crop);
  properties.SortenNr(variety);
  if (!properties.KartoffelSorteExist()) return {};
  return toLong(properties.Wert());
}

double clsSBNaehrbedarfAK::NBedarfskorrekturNichtUeberdurchErtrag(std::int32_t lMaxErtragNKorr,
                                                                  double dMittelwertStandardertrag,
                                                                  double dGewichteterFeldertrag,
                                                                  float fNStandardBedarf,
                                                                  float fKorrekturfaktorSB) const {
  // The year comes from this object, not from the arguments, and decides between the step and the
  // proportion.
  const NitrogenNorm norm{lMaxErtragNKorr, dMittelwertStandardertrag, fNStandardBedarf, fKorrekturfaktorSB};
  return trap([&] { return norm.forOrdinaryYield(dGewichteterFeldertrag, year()); });
}

double clsSBNaehrbedarfAK::NBedarfskorrekturUeberdurchErtrag(std::int32_t lMaxErtragNKorr,
                                                             double dMittelwertStandardertrag,
                                                             double dGewichteterFeldertrag,
                                                             float fNStandardBedarf,
                                                             float fKorrekturfaktorSB) const {
  // No year enters here: a claimed yield follows the step in every year, up to the highest yield.
  const NitrogenNorm norm{lMaxErtragNKorr, dMittelwertStandardertrag, fNStandardBedarf, fKorrekturfaktorSB};
  return trap([&] { return norm.forClaimedYield(dGewichteterFeldertrag); });
}

}  // namespace vmreport
