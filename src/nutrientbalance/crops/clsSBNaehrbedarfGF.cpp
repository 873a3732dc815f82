/*
 * Works out what the farm's own roughage needs, with a row for each fed residue and each crop.
 * GFprod() must be called before Berechnen(), because the production decides what is left for the
 * last meadow. That meadow's derived yield and harvest then stand in its row, in the warnings and
 * in the sums of nutrient-poor roughage. A second balance, of the feed movements, supplies the
 * sales that reduce the transfer.
 */
#include "nutrientbalance/crops/clsSBNaehrbedarfGF.h"

#include <algorithm>
#include <map>

#include "frame/clsPropertyBag.h"
#include "nutrientbalance/crops/NitrogenNorm.h"
#include "nutrientbalance/crops/RoughageSources.h"
#include "nutrientbalance/crops/clsSBGFProduktion.h"
#include "platform/Limits.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

const Columns columns = {{"PathID", Kind::Long},         {"Bezeichnung", Kind::Text, 100},
                         {"Standardertrag", Kind::Long}, {"Flaeche", Kind::Single},
                         {"Ertrag_ha", Kind::Single},    {"Mengetotal", Kind::Long},
                         {"NBedarfAcker", Kind::Long},   {"NBedarfFutter", Kind::Double}};

bool isUnfertilised(std::int32_t group) {
  return group == Futtergruppe::ExtensiveWiese || group == Futtergruppe::ExtensiveWeide;
}

// A range of codes, so it relies on their order: a group numbered between these two counts as
// nutrient-poor.
bool isNutrientPoor(std::int32_t group) {
  return group >= Futtergruppe::ExtensiveWiese && group <= Futtergruppe::WenigIntensiveWiese;
}

/// In whole kilograms, and from whole figures.
std::int32_t nitrogenPerHectare(const GrownCrop& crop) {
  // A poor yield cuts the norm in proportion, any other leaves it whole. Norm 90, yield 30 and
  // standard 50 give 0.6 * 90 = 54 kg.
  const float factor = isPoorYield(crop.yield, crop.standardYield)
                           ? toSingle(divideOrZero(toLong(crop.yield), toLong(crop.standardYield)))
                           : 1;
  return toLong(toSingle(toLong(crop.norms.N)) * factor);
}

/// The harvest of some groups of grassland, on top of a start, as their rows have it.
float harvestOf(const RoughageSources& sources, bool (*counts)(std::int32_t group), float start) {
  // The sum goes through harvestOf() of the sources, so the last meadow enters with its remainder
  // and not with its recorded harvest.
  float total = start;
  for (const GrownCrop& crop : sources.crops())
    if (counts(crop.group)) total += sources.harvestOf(crop);
  return total;
}

}  // namespace

clsSBNaehrbedarfGF::clsSBNaehrbedarfGF(Farm farm) : CropRequirement(columns, std::move(farm)) {}

void clsSBNaehrbedarfGF::Berechnen() {
  // Cleared before the computation, so that nothing of an earlier run remains if this one stops
  // early.
  nutrientPoor_ = transfer_ = 0;
  overdrawn_ = unlikelyYield_ = false;
  compute([&] {
    const RoughageSources sources(farm(), production_);
    const float straw = addResidues(sources.residues());
    for (const GrownCrop& crop : sources.crops())
      addCrop(crop, sources.yieldOf(crop), sources.harvestOf(crop));

    const GrownCrop* meadow = sources.meadow();
    overdrawn_ = sources.isOverdrawn();
    // A farm without any source has no meadow; the null test comes first and leaves the warning
    // off.
    unlikelyYield_ = meadow && TestGFAbweichungStandard(meadow->group, sources.yieldOf(*meadow));
    transfer_ = transfer(harvestOf(sources, isUnfertilised, 0));
    nutrientPoor_ = harvestOf(sources, isNutrientPoor, straw);
  });
}

float clsSBNaehrbedarfGF::addResidues(const std::vector<FedResidue>& residues) {
  float straw = 0, beetLeaves = 0;
  for (const FedResidue& residue : residues) {
    const Nutrients contents = contentsOf(farm(), residue);
    add({{"PathID", 0},
         {"Bezeichnung", residue.label},
         {"Standardertrag", residue.standardYield},
         {"Flaeche", 0},
         {"Ertrag_ha", 0},
         {"Mengetotal", residue.dryMatter},
         {"NBedarfAcker", 0},
         {"NBedarfFutter", contents.N}},
        contents, contents * residue.dryMatter);
    if (residue.feed.isStraw()) straw += residue.dryMatter;
    if (residue.feed.isBeetLeaves()) beetLeaves += residue.dryMatter;
  }
  // Written even without residues, so that a 0 replaces what an earlier run left there.
  gPropertyBag->WriteProperty("Stroh", straw);
  gPropertyBag->WriteProperty("Futterrübenkraut", beetLeaves);
  return straw;
}

/// Forage crops need nitrogen by their harvest, all others by their area.
void clsSBNaehrbedarfGF::addCrop(const GrownCrop& crop, float yield, float harvest) {
  // Unfertilised grassland has a harvest but no need, whatever norms its crop carries.
  const Nutrients norms = isUnfertilised(crop.group) ? Nutrients() : crop.norms;
  Nutrients need = norms * harvest;
  // Null leaves a cell empty to show that the other basis applies, whereas unfertilised groups
  // show 0 in both.
  Value perHectare = Null, perDecitonne = Null;
  if (isUnfertilised(crop.group)) {
    perHectare = perDecitonne = 0;
  } else if (clsvmKulturstruktur(farm()).isForageCrop(crop.number)) {
    perDecitonne = norms.N;
  } else {
    perHectare = nitrogenPerHectare(crop);
    // Replaces the nitrogen by harvest from above; the other nutrients keep theirs.
    need.N = toDouble(perHectare) * crop.area;
  }
  add({{"PathID", crop.group},
       {"Bezeichnung", crop.label},
       {"Standardertrag", crop.standardYield},
       {"Flaeche", crop.area},
       {"Ertrag_ha", yield},
       {"Mengetotal", harvest},
       {"NBedarfAcker", perHectare},
       {"NBedarfFutter", perDecitonne}},
      norms, need, crop.ownLand());
}

/// What was sold brings nothing to the manure, and no more than a quarter of all roughage counts.
float clsSBNaehrbedarfGF::transfer(float unfertilisedHarvest) const {
  const auto movements = computed<clsSBGFProduktion>(farm());
  const double fed = unfertilisedHarvest - movements.GesamtTSWegfuhrNaehrstoffarm();
  // A harvest of 300 with 40 sold leaves 260, but a production of 1000 caps it at 250. More sold
  // than harvested gives 0, not a negative transfer.
  return toSingle(std::max(0.0, std::min(fed, production_ / 4)));
}

bool clsSBNaehrbedarfGF::TestGFAbweichungStandard(std::int32_t group, float yield) {
  struct Range {
    double lowest, highest;
  };
  static const std::map<std::int32_t, Range> usualYields = {
      {Futtergruppe::ExtensiveWiese, {10, 30}},        {Futtergruppe::ExtensiveWeide, {10, 30}},
      {Futtergruppe::Streueflaeche, {10, 30}},         {Futtergruppe::WenigIntensiveWiese, {25, 65}},
      {Futtergruppe::MittelintensiveWiese, {35, 100}}, {Futtergruppe::IntensiveWiese, {55, 135}}};
  // A group without a range here is never reported as unlikely. An extensive meadow at 20 passes,
  // at 70 it is reported.
  const auto usual = usualYields.find(group);
  return usual != usualYields.end() &&
         (!reaches(yield, usual->second.lowest) || exceeds(yield, usual->second.highest));
}

}  // namespace vmreport
