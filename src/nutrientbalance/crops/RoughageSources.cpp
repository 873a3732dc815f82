/*
 * Lists the residues and roughage crops of the farm and lets the last meadow close the gap to the
 * production.
 */
#include "nutrientbalance/crops/RoughageSources.h"

#include "platform/Limits.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

GrownCrop extensiveMeadow(const Farm& farm) {
  constexpr double usualYield = 20;
  GrownCrop meadow;
  meadow.group = Futtergruppe::ExtensiveWiese;
  meadow.name = meadow.label = clsvmEigenschaft(farm).GetText(Codefamilie::Bilanzkulturen, meadow.group);
  meadow.standardYield = usualYield;
  return meadow;
}

}  // namespace

RoughageSources::RoughageSources(const Farm& farm, double production, Empty empty)
    : residues_(residuesFed(farm)), crops_(roughageCrops(farm)) {
  if (residues_.empty() && crops_.empty() && empty == Empty::Stays) return;
  for (const FedResidue& residue : residues_) recorded_ += residue.dryMatter;
  for (const GrownCrop& crop : crops_) recorded_ += crop.harvest();

  // The recorded sum is complete by now, so an added meadow is not part of it.
  if (crops_.empty() || !isGrassland(crops_.back().group)) crops_.push_back(extensiveMeadow(farm));
  replaced_ = toSingle(inColumn("Fläche * Feldertrag", [&] { return toLong(crops_.back().harvest()); }));
  // Production 500 and 450 recorded, 120 of it from the meadow, leave 500 - (450 - 120) = 170.
  remainder_ = toSingle(production - (double{recorded_} - replaced_));
  overdrawn_ = exceeds(recorded_, production + replaced_);
}

}  // namespace vmreport
