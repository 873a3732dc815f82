#include "gmf/clsGMFGFProduktion.h"

#include "nutrientbalance/crops/RoughageSources.h"

namespace vmreport {

namespace {

const Columns columns = {{"Bezeichnung", Kind::Text, 100},
                         {"PathID", Kind::Long},
                         {"Standardertrag", Kind::Long},
                         {"Mengetotal", Kind::Long},
                         {"GMFProduktionGruppierungsCode", Kind::Long},
                         {"Flaeche", Kind::Single},
                         {"Ertrag_ha", Kind::Single}};

/// The crop number of catch crops that are no grass: their land is catch-crop land in whichever group they
/// stand.
constexpr std::int32_t otherCatchCrops = 1;

/// The template lists what belongs to no group of forage crops apart from these.
enum Listing : std::int32_t { WithoutGroup = 1, InGroup = 2 };

}  // namespace

clsGMFGFProduktion::clsGMFGFProduktion(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsGMFGFProduktion::Berechnen() {
  result_ = Recordset(columns);
  totals_ = trap([&] {
    // A farm without any source is credited with no meadow forage. But what it bought beyond its need comes
    // off as on any other farm, or it could pass with shares that add up to more than the ration.
    using enum RoughageSources::Empty;
    const bool isOverbought = inColumn("roughage to be grown", [&] { return toLong(production_); }) < 0;
    const RoughageSources sources(farm(), production_, isOverbought ? GetsMeadow : Stays);
    for (const FedResidue& residue : sources.residues())
      add(residue.label, 0, residue.standardYield, 0, 0, residue.dryMatter);

    Totals totals{.overdrawn = sources.isOverdrawn()};
    for (const GrownCrop& crop : sources.crops()) {
      add(crop.label, crop.group, crop.standardYield, crop.area, sources.yieldOf(crop),
          sources.harvestOf(crop));
      const bool isCatchGrass = crop.group == Futtergruppe::Zwischenfutter;
      if (isGrassland(crop.group)) totals.grassland += crop.area;
      if (isCatchGrass || crop.number == otherCatchCrops) totals.catchCropLand += crop.area;
      if (isCatchGrass || isGrassland(crop.group)) totals.fromMeadows += crop.harvest();
    }
    totals.all = sources.recorded() - sources.replaced() + sources.remainder();
    totals.fromMeadows = totals.fromMeadows - sources.replaced() + sources.remainder();
    return totals;
  });
}

void clsGMFGFProduktion::add(const std::string& label, std::int32_t group, double standardYield, float area,
                             float yield, float harvest) {
  result_.Add({{"Bezeichnung", label},
               {"PathID", group},
               {"Standardertrag", standardYield},
               {"Mengetotal", harvest},
               {"GMFProduktionGruppierungsCode", group == 0 ? WithoutGroup : InGroup},
               {"Flaeche", area},
               {"Ertrag_ha", yield}});
}

}  // namespace vmreport
