#include "animals/breeding/clsTRTierkarte.h"

#include <span>

#include "animals/breeding/clsTRBelegungen.h"
#include "animals/breeding/clsTRGeburten.h"
#include "animals/health/clsTRBehandlungen.h"
#include "animals/health/clsTRMilchkontrolle.h"
#include "animals/records/AnimalTexts.h"
#include "animals/records/clsvmTier.h"
#include "animals/records/clsvmTierBelegungGeburt.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

constexpr std::size_t longestReason = 255;

const Columns cardColumns = {{"TierID", Kind::Text, 50},
                             {"TierLandTierNr", Kind::Text, 50},
                             {"TierkategorieName", Kind::Text, 50},
                             {"Tiername", Kind::Text, 50},
                             {"Rasse", Kind::Text, 50},
                             {"GeschlechtBezeichnung", Kind::Text, 50},
                             {"VaterLandTierNr", Kind::Text, 50},
                             {"VaterTiername", Kind::Text, 50},
                             {"MutterLandTierNr", Kind::Text, 50},
                             {"MutterTiername", Kind::Text, 50},
                             {"GeschlechtCode", Kind::Long},
                             {"Geburtsdatum", Kind::Date}};

/// A column of a history, and the column of the animal's list from which it is copied.
struct HistoryColumn {
  Column column;
  const char* source = nullptr;
};
using History = std::span<const HistoryColumn>;

const HistoryColumn matingColumns[] = {
    {{"MutterID", Kind::Text, 50}, "IDMutter"},
    {{"MutterTiername", Kind::Text, 50}, "MutterTiername"},
    {{"MutterTierNr", Kind::Text, 50}, "MutterTierNr"},
    {{"VaterID", Kind::Text, 50}, "IDVater"},
    {{"VaterLandTierNr", Kind::Text, 50}, "VaterLandcodeTierNr"},
    {{"VaterTiername", Kind::Text, 50}, "VaterTiername"},
    {{"GenetischeMutterLandTierNr", Kind::Text, 50}, "GenetischeMutterLandcodeTierNr"},
    {{"GenetischeMutterTiername", Kind::Text, 50}, "GenetischeMutterTiername"},
    {{"GeschlechtCode", Kind::Long}, "GeschlechtCode"},
    {{"Belegungsdatum", Kind::Date}, "Belegungsdatum"},
};

const HistoryColumn birthColumns[] = {
    {{"ElternID", Kind::Text, 50}, "ElternTierID"},
    {{"MutterTiername", Kind::Text, 50}, "BelegungGeburtMutterTiername"},
    {{"MutterTierNr", Kind::Text, 50}, "BelegungGeburtMutterTierNr"},
    {{"VaterID", Kind::Text, 50}},
    {{"VaterLandTierNr", Kind::Text, 50}, "VaterTierLandNr"},
    {{"VaterTiername", Kind::Text, 50}, "VaterTiername"},
    {{"GeburtsTierNr", Kind::Text, 50}, "GeburtsTierNr"},
    {{"GeburtsTiername", Kind::Text, 50}, "GeburtsTiername"},
    {{"GeburtsTierGeschlecht", Kind::Text, 50}, "GeburtsTierGeschlecht"},
    {{"GeburtsTierkategorie", Kind::Text, 50}, "GeburtsTierkategorie"},
    {{"AnzahlGeburten", Kind::Long}, "AnzahlGeburten"},
    {{"GeschlechtCode", Kind::Long}, "GeschlechtCode"},
    {{"Geburtsdatum", Kind::Date}, "Geburtsdatum"},
};

const HistoryColumn lactationColumns[] = {
    {{"TierID", Kind::Text, 50}, "TierID"},
    {{"TierkategorieNr", Kind::Long}, "TierkategorieNr"},
    {{"LaktNr", Kind::Long}, "LaktNr"},
    {{"KalbealterMonaten", Kind::Long}, "KalbealterMonate"},
    {{"ServicePeriodeTage", Kind::Long}, "ServicePeriodeTage"},
    {{"Laktationsdauer", Kind::Long}, "Laktationsdauer"},
    {{"ZwischenKalbealterTage", Kind::Long}},
    {{"MilchKgStandardLaktation", Kind::Single}, "MilchKgStandardLaktation"},
    {{"FettKgStandardLaktation", Kind::Single}, "FettKgStandardLaktation"},
    {{"FettProzentStandardLaktation", Kind::Single}, "FettProzentStandardLaktation"},
    {{"EiweissKgStandardLaktation", Kind::Single}, "EiweissKgStandardLaktation"},
    {{"EiweissProzentStandardLaktation", Kind::Single}, "EiweissProzentStandardLaktation"},
    {{"GesamtLaktationsPersistenz", Kind::Single}, "GesamtLaktationsPersistenz"},
    {{"MilchKgGesamtLaktation", Kind::Single}, "MilchKgGesamtLaktation"},
    {{"FettProzentGesamtLaktation", Kind::Single}, "FettProzentGesamtLaktation"},
    {{"EiweissProzentGesamtLaktation", Kind::Single}, "EiweissProzentGesamtLaktation"},
    {{"DurchschnMilchKgStandardLaktation", Kind::Single}},
    {{"DurchschnFettProzentStandardLaktation", Kind::Double}},
    {{"DurchschnEiweissProzentStandardLaktation", Kind::Double}},
    {{"GesamtMilchKgGesamtLaktation", Kind::Double}},
    {{"MilchKgLebenstag", Kind::Double}},
};

const HistoryColumn treatmentColumns[] = {
    {{"TierID", Kind::Text, 50}, "TierID"},
    {{"BehandlungsgrundDiagnose", Kind::Text, 255}},
    {{"Bemerkungen", Kind::Text, 100}, "Bemerkungen"},
    {{"Medikament", Kind::Text, 100}, "Medikament"},
    {{"BehandlungsEinheit", Kind::Text, 10}, "BehandlungsEinheit"},
    {{"Dosis", Kind::Double}, "Menge"},
    {{"Menge", Kind::Double}},
    {{"Behandlungsdatum", Kind::Date}, "Behandlungsdatum"},
    {{"BehandlungsEnddatum", Kind::Date}, "BehandlungsEnddatum"},
};

Columns columnsOf(History history) {
  Columns columns;
  for (const HistoryColumn& each : history) columns.push_back(each.column);
  return columns;
}

/// Begins a row with the columns that are copied.
void addRow(Recordset& result, History history, const Recordset& row) {
  result.AddNew();
  for (int position = 0; position < std::ssize(history); ++position)
    if (history[position].source) result[position] = row[history[position].source];
}

const std::string movementsOfAnimals =
    "SELECT animal.*, movement.Tierkategorie FROM vmTier AS animal"
    " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID"
    " WHERE animal.TierID IN :animals AND movement.Datum < Int(CDate(:to)) + 1"
    " ORDER BY animal.TierID, movement.Datum DESC, movement.Laufnummer DESC";

/// A female is the dam of her matings and births, any other animal the sire.
void selectAsParent(BreedingList& list, const Recordset& animal) {
  if (animal.whole("Geschlecht") == Tiergeschlecht::Weiblich) {
    list.MutterTierID(animal.text("TierID"));
  } else {
    list.VaterTierID(animal.text("TierID"));
  }
}

}  // namespace

clsTRTierkarte::clsTRTierkarte(Farm farm)
    : FarmReader(std::move(farm)),
      cards_(cardColumns),
      matings_(columnsOf(matingColumns)),
      births_(columnsOf(birthColumns)),
      lactations_(columnsOf(lactationColumns)),
      treatments_(columnsOf(treatmentColumns)) {}

Recordset clsTRTierkarte::CloneTierkarteRS() {
  trap([&] { Berechnen(); });
  return cards_.Clone();
}

void clsTRTierkarte::Berechnen() {
  Farm then = farm();
  then.year = yearOf(day_);
  AnimalTexts texts(then);
  std::string previous;
  for (const Recordset& animal :
       rows(movementsOfAnimals, {{"animals", listOf(itemsOf(animals_))}, {"to", day_}})) {
    if (animal.text("TierID") == previous) continue;  // its category is that of its latest movement
    previous = animal.text("TierID");
    addCard(animal, then, texts);
    addBreeding(animal);
    addLactations(animal.text("TierID"));
    addTreatments(animal);
  }
}

void clsTRTierkarte::addCard(const Recordset& animal, const Farm& then, AnimalTexts& texts) {
  const clsvmTier parents(then);
  const std::string sire = animal.text("ID_Vater"), dam = animal.text("ID_Mutter");
  const std::int32_t category = animal.whole("Tierkategorie");
  cards_.Add({{"TierID", animal["TierID"]},
              {"TierLandTierNr", texts.earTag(animal)},
              {"TierkategorieName", texts.category(category)},
              {"Tiername", animal["Tiername"]},
              {"Rasse", texts.breed(animal.whole("Rasse"), category)},
              {"GeschlechtBezeichnung", texts.sex(animal.whole("Geschlecht"))},
              {"VaterLandTierNr", parents.LandcodeTierNr(sire)},
              {"VaterTiername", parents.TierName(sire)},
              {"MutterLandTierNr", parents.LandcodeTierNr(dam)},
              {"MutterTiername", parents.TierName(dam)},
              {"GeschlechtCode", animal["Geschlecht"]},
              {"Geburtsdatum", animal["Geburtsdatum"]}});
}

void clsTRTierkarte::limitToYears(PeriodList& list, const Recordset& animal) const {
  if (years_ == ZweiJahre) list.BeginDatum(addMonths(day_, -12 * years_));
  if (years_ == AlleJahre) list.BeginDatum(animal.date("Geburtsdatum"));
  list.EndDatum(day_);
}

void clsTRTierkarte::addBreeding(const Recordset& animal) {
  clsTRBelegungen matings(farm());
  selectAsParent(matings, animal);
  limitToYears(matings, animal);
  for (const Recordset& mating : matings.CloneRS()) addRow(matings_, matingColumns, mating);
  matings_.Update();

  clsTRGeburten births(farm());
  selectAsParent(births, animal);
  births.BeginDatum(animal.date("Geburtsdatum"));
  births.EndDatum(day_);
  for (const Recordset& birth : births.CloneRSEinzeltiere()) addRow(births_, birthColumns, birth);
  births_.Update();
}

void clsTRTierkarte::addLactations(const std::string& id) {
  clsTRMilchkontrolle recording(farm());
  recording.TierID(id);
  recording.StichDatum(day_);
  Recordset lactations = recording.CloneRS();
  if (lactations.Eof()) return;

  const std::int32_t calvingInterval =
      clsvmTierBelegungGeburt(farm()).DurchschnittZwischenkalbealterVorStichdatum(id, day_);
  const double perDayOfLife = recording.MilchleistungProLebenstag();
  for (const Recordset& lactation : lactations) {
    addRow(lactations_, lactationColumns, lactation);
    lactations_["ZwischenKalbealterTage"] = calvingInterval;
    lactations_["GesamtMilchKgGesamtLaktation"] = recording.Lebensleistung();
    if (perDayOfLife != 0) lactations_["MilchKgLebenstag"] = perDayOfLife;
  }
  lactations_.Update();
}

void clsTRTierkarte::addTreatments(const Recordset& animal) {
  clsTRBehandlungen journal(farm());
  journal.TierID(animal.text("TierID"));
  limitToYears(journal, animal);
  for (const Recordset& treatment : journal.CloneRSEinzeltiere()) {
    addRow(treatments_, treatmentColumns, treatment);
    treatments_["BehandlungsgrundDiagnose"] = left(treatment.text("BehandlungsgrundDiagnose"), longestReason);
    // A treatment that does not say how often it was given was given once.
    const std::int32_t times = treatment.whole("Anzahlbehandlungen");
    if (treatment.has("Menge")) treatments_["Menge"] = treatment.number("Menge") * (times != 0 ? times : 1);
  }
  treatments_.Update();
}

}  // namespace vmreport
