/*
 * Holds the settings of a calculation, follows the animals and groups of the herd through the
 * period and hands the collected segments on. The setters come first, then Berechnen() fills
 * segments_, from which the recordset, the report rows and the debugging file are made. The
 * classifier is built when first needed and dropped whenever a setting changes that it was built
 * with. GetUnterkategorie905 uses only that classifier and leaves the segments alone.
 */
#include "animals/herd/clsTierBerechnung.h"

#include <filesystem>

#include "animals/herd/FillHerdenbilanz.h"
#include "animals/movements/AnimalWalk.h"
#include "animals/movements/GroupWalk.h"
#include "animals/movements/SegmentRows.h"
#include "animals/records/clsvmTier.h"
#include "platform/Text.h"

namespace vmreport {

using namespace movements;

namespace {

constexpr std::int32_t commercialMilk = 1;  // among the kinds of milk contract

const char* const contractedMilk =
    "SELECT SUM(Nz(GrundMenge, 0) + Nz(KaufImRechnungsjahr, 0) - Nz(VerkaufImRechnungsjahr, 0)"
    " + Nz(Miete, 0) - Nz(Vermietung, 0) + Nz(Zusatzkontingent, 0))"
    " FROM vmProduktionsvertrag WHERE Vertragscode = :contract AND Rechnungsjahr = :year";

}  // namespace

void clsTierBerechnung::PeriodeBeginn(Date day) {
  first_ = day;
  // The classifier was built for the old period; without this it would go on classing by it.
  classifier_.reset();
}

void clsTierBerechnung::PeriodeEnde(Date day) {
  last_ = day;
  classifier_.reset();
}

void clsTierBerechnung::DebugSchalter(bool isOn) {
  isDebugging_ = isOn;
  classifier_.reset();
}

// Built late so that the setters can be called in any order. The reference is good only until the
// next of those that reset it.
Classifier& clsTierBerechnung::classifier() {
  if (!classifier_) classifier_.emplace(farm(), period(), isDebugging_);
  return *classifier_;
}

void clsTierBerechnung::Berechnen() {
  if (!first_ || !last_ || isBefore(*last_, *first_) || !farm().database) return;
  try {
    const Connection::Transaction reading(db());
    // The herd is given the last day but not the first, because animals are followed from their
    // first movement, which may lie before the period.
    followAll(Herd(farm(), classifier().codes(), {*last_, category_, group_}));
  } catch (const std::exception& error) {
    // Only what goes wrong outside a single animal or group gets here, such as reading the herd.
    // It ends the run without the debugging file.
    return Messages(language()).runFailed(error.what());
  }
  if (isDebugging_) SaveRSAlsXML("TierregisterBerechnung");
}

void clsTierBerechnung::followAll(const Herd& herd) {
  const std::size_t units = herd.animals().size() + herd.groups().size();
  if (units == 0) return;
  const Run run{farm(), herd, classifier(), period(), GetVerkehrsmilch(), segments_};
  const Messages messages(language());

  std::int32_t begun = 0;
  const auto begin = [&] {
    if (BerechnungFortschritt) BerechnungFortschritt(++begun);
  };
  const auto followEach = [&](const auto& selected, auto follow, bool areAnimals) {
    if (selected.strays) {
      // Movements without an animal take a step of the progress as well.
      begin();
      messages.movementsWithoutAnimal(*selected.strays, areAnimals);
    }
    for (const auto& [key, unit] : selected.units) {
      begin();
      // Caught inside the loop, so that the next unit is still followed. The step was counted
      // before, so a failed unit does not upset the progress.
      try {
        follow(run, *unit);
      } catch (const std::exception& error) {
        messages.unitFailed(error.what());
      }
    }
  };

  if (BerechnungStart) BerechnungStart(static_cast<std::int32_t>(units));
  followEach(herd.animals(), BerechnenEinzeltier, true);
  followEach(herd.groups(), BerechnenTiergruppe, false);
  if (BerechnungEnde) BerechnungEnde();
}

/// A farm sells milk when something is left of its contracts after all that it sold or let of them.
bool clsTierBerechnung::GetVerkehrsmilch() const {
  // A basic quantity of 50000 with 5000 sold and 45000 let leaves 0, and the farm counts as
  // selling no milk.
  return valueOr<double>(farm().firstValue(contractedMilk, {{"contract", commercialMilk}})) > 0;
}

void clsTierBerechnung::SaveRSAlsXML(const std::string& name) const {
  const std::filesystem::path database = db().DataSource();
  if (!FileExists(database.string())) return;
  try {
    CloneRSZwischenresultat().Save(database.parent_path() / (name + ".xml"));
  } catch (const std::exception&) {
    // No report may fail for the sake of a debugging aid.
  }
}

Recordset clsTierBerechnung::CloneRSZwischenresultat() const {
  return asRecordset(segments_);
}

void clsTierBerechnung::Resultate2vmDummy(const std::string& Reportname, bool Gruppenresultate) const {
  // The period is read anew and its days divide the averages, so it must still be the one that
  // Berechnen() ran with.
  if (sameName(Reportname, "Herdenbilanz")) FillHerdenbilanz(farm(), segments_, period(), Gruppenresultate);
}

std::int32_t clsTierBerechnung::GetUnterkategorie905(const std::string& TierID, std::int32_t Tierkategorie,
                                                     std::int32_t Geschlecht, double AlterTage,
                                                     std::int32_t TierGruppeNr) {
  // Makes up a segment that was never in the journal, with just what the classifier is to go by.
  // The age comes from the caller, so no birth date is needed.
  typZwischenresultat animal;
  animal.isOfAnimal = true;
  animal.animal = TierID;
  animal.category = Tierkategorie;
  animal.group = TierGruppeNr;
  animal.sex = Geschlecht;
  animal.age = AlterTage;
  animal.from = period().first;
  animal.calvings = GetGeburtMutter(farm(), TierID);
  if (!animal.calvings.empty()) animal.cowSince = animal.calvings.front();
  // Comes after the calvings and overrides them: an animal that had lactations from the start is a
  // cow on the first day of the period, even if no calving is recorded.
  if (clsvmTier(farm()).AnfangsLaktationen(TierID) > 0) animal.cowSince = animal.from;
  classifier().BestimmenUnterkategorie(animal);
  return animal.subcategory.code;
}

}  // namespace vmreport
