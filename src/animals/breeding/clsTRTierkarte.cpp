/*
 * Puts together the cards of the chosen animals as they stand on one day, with their matings,
 * births, lactations and treatments. Berechnen writes the cards first and notes each animal in a
 * Cards object; each history is then asked of the list class concerned for all these animals at
 * once. Cards::deal puts the rows of such a list into the order of the cards, and a column table
 * says which fields are copied. Columns that need a calculation are set by hand after the copy.
 * The results gather in members of the object, one record set for the cards and one for each
 * history.
 */
#include "animals/breeding/clsTRTierkarte.h"

#include <algorithm>
#include <span>
#include <unordered_map>

#include "animals/breeding/clsTRBelegungen.h"
#include "animals/breeding/clsTRGeburten.h"
#include "animals/health/clsTRBehandlungen.h"
#include "animals/health/clsTRMilchkontrolle.h"
#include "animals/records/AnimalTexts.h"
#include "animals/records/Days.h"
#include "animals/records/Journal.h"
#include "frame/ResultColumn.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// Must not exceed the width of the column BehandlungsgrundDiagnose in treatmentColumns.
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

/// A history takes most of its columns as they are from a row of the animal's list.
auto copied(std::string_view column) {
  // The function keeps only a view of the column name, so the name must live as long as the table
  // that uses it. String literals do.
  return [column](const Recordset& row) { return row[column]; };
}

/// A content that was never analysed in a lactation adds up to 0.
auto analysed(std::string_view column) {
  // The 0 is turned into Null so that the column stays empty instead of claiming a measured
  // content of 0.
  return [column](const Recordset& row) { return row.number(column) != 0 ? Value(row[column]) : Null; };
}

const ResultColumns<Recordset> matingColumns = {
    {{"MutterID", Kind::Text, 50}, copied("IDMutter")},
    {{"MutterTiername", Kind::Text, 50}, copied("MutterTiername")},
    {{"MutterTierNr", Kind::Text, 50}, copied("MutterTierNr")},
    {{"VaterID", Kind::Text, 50}, copied("IDVater")},
    {{"VaterLandTierNr", Kind::Text, 50}, copied("VaterLandcodeTierNr")},
    {{"VaterTiername", Kind::Text, 50}, copied("VaterTiername")},
    {{"GenetischeMutterLandTierNr", Kind::Text, 50}, copied("GenetischeMutterLandcodeTierNr")},
    {{"GenetischeMutterTiername", Kind::Text, 50}, copied("GenetischeMutterTiername")},
    {{"GeschlechtCode", Kind::Long}, copied("GeschlechtCode")},
    {{"Belegungsdatum", Kind::Date}, copied("Belegungsdatum")},
};

const ResultColumns<Recordset> birthColumns = {
    {{"ElternID", Kind::Text, 50}, copied("ElternTierID")},
    {{"MutterTiername", Kind::Text, 50}, copied("BelegungGeburtMutterTiername")},
    {{"MutterTierNr", Kind::Text, 50}, copied("BelegungGeburtMutterTierNr")},
    {{"VaterID", Kind::Text, 50}},
    {{"VaterLandTierNr", Kind::Text, 50}, copied("VaterTierLandNr")},
    {{"VaterTiername", Kind::Text, 50}, copied("VaterTiername")},
    {{"GeburtsTierNr", Kind::Text, 50}, copied("GeburtsTierNr")},
    {{"GeburtsTiername", Kind::Text, 50}, copied("GeburtsTiername")},
    {{"GeburtsTierGeschlecht", Kind::Text, 50}, copied("GeburtsTierGeschlecht")},
    {{"GeburtsTierkategorie", Kind::Text, 50}, copied("GeburtsTierkategorie")},
    {{"AnzahlGeburten", Kind::Long}, copied("AnzahlGeburten")},
    {{"GeschlechtCode", Kind::Long}, copied("GeschlechtCode")},
    {{"Geburtsdatum", Kind::Date}, copied("Geburtsdatum")},
};

// Entries without a source are not copied. addLactations sets the calving interval, the milk of
// the whole life and the milk per day of life, which come from the animal and not from the single
// lactation.
const ResultColumns<Recordset> lactationColumns = {
    {{"TierID", Kind::Text, 50}, copied("TierID")},
    {{"TierkategorieNr", Kind::Long}, copied("TierkategorieNr")},
    {{"LaktNr", Kind::Long}, copied("LaktNr")},
    {{"KalbealterMonaten", Kind::Long}, copied("KalbealterMonate")},
    {{"ServicePeriodeTage", Kind::Long}, copied("ServicePeriodeTage")},
    {{"Laktationsdauer", Kind::Long}, copied("Laktationsdauer")},
    {{"ZwischenKalbealterTage", Kind::Long}},
    {{"MilchKgStandardLaktation", Kind::Single}, copied("MilchKgStandardLaktation")},
    {{"FettKgStandardLaktation", Kind::Single}, analysed("FettKgStandardLaktation")},
    {{"FettProzentStandardLaktation", Kind::Single}, analysed("FettProzentStandardLaktation")},
    {{"EiweissKgStandardLaktation", Kind::Single}, analysed("EiweissKgStandardLaktation")},
    {{"EiweissProzentStandardLaktation", Kind::Single}, analysed("EiweissProzentStandardLaktation")},
    {{"GesamtLaktationsPersistenz", Kind::Single}, copied("GesamtLaktationsPersistenz")},
    {{"MilchKgGesamtLaktation", Kind::Single}, copied("MilchKgGesamtLaktation")},
    {{"FettProzentGesamtLaktation", Kind::Single}, analysed("FettProzentGesamtLaktation")},
    {{"EiweissProzentGesamtLaktation", Kind::Single}, analysed("EiweissProzentGesamtLaktation")},
    {{"DurchschnMilchKgStandardLaktation", Kind::Single}},
    {{"DurchschnFettProzentStandardLaktation", Kind::Double}},
    {{"DurchschnEiweissProzentStandardLaktation", Kind::Double}},
    {{"GesamtMilchKgGesamtLaktation", Kind::Double}},
    {{"MilchKgLebenstag", Kind::Double}},
};

// The list's Menge is the amount given each time and goes into Dosis. The Menge of the card is the
// total, which addTreatments works out.
const ResultColumns<Recordset> treatmentColumns = {
    {{"TierID", Kind::Text, 50}, copied("TierID")},
    {{"BehandlungsgrundDiagnose", Kind::Text, 255}},
    {{"Bemerkungen", Kind::Text, 100}, copied("Bemerkungen")},
    {{"Medikament", Kind::Text, 100}, copied("Medikament")},
    {{"BehandlungsEinheit", Kind::Text, 10}, copied("BehandlungsEinheit")},
    {{"Dosis", Kind::Double}, copied("Menge")},
    {{"Menge", Kind::Double}},
    {{"Behandlungsdatum", Kind::Date}, copied("Behandlungsdatum")},
    {{"BehandlungsEnddatum", Kind::Date}, copied("BehandlungsEnddatum")},
};

// An animal without a movement up to the day falls out of the join and gets no card. The order
// puts its latest movement first, the one addCards keeps.
const std::string movementsOfAnimals =
    "SELECT animal.*, movement.Tierkategorie FROM vmTier AS animal"
    " INNER JOIN vmTierBewegung AS movement ON movement.ID_vmTier = animal.TierID"
    " WHERE animal.TierID IN :animals AND " +
    upToDay("movement.Datum") + " ORDER BY animal.TierID, " + Journal::latestFirst();

}  // namespace

/// The animals that have a card. Each history is worked out for all of them at once and then dealt out.
class clsTRTierkarte::Cards {
 public:
  /// A female is the dam of her matings and births, any other animal the sire.
  std::vector<Value> all, dams, sires;

  void add(const Recordset& animal) {
    // The place is taken before the id is appended, so the first animal gets card 0. The numbers
    // follow the order of the calls, which is also the order in which addCards writes the cards.
    places_.emplace(lowerCase(animal.text("TierID")),
                    Place{all.size(), wholeDay(animal.date("Geburtsdatum"))});
    all.push_back(animal["TierID"]);
    (animal.whole("Geschlecht") == Tiergeschlecht::Weiblich ? dams : sires).push_back(animal["TierID"]);
  }

  /// Rows of a history, the column that names their animal, and that of a date which must not lie before its
  /// birth.
  struct List {
    // deal() moves the position in this record set, so the lists are handed over as changeable.
    Recordset rows;
    const char* animal;
    // Left at nullptr, no row is dropped for its date.
    const char* sinceBirth = nullptr;
  };
  /// Calls back with the rows card by card, and within a card as its list has them.
  template <class Take>
  void deal(std::span<List> lists, Take take) const {
    // The parts of the key are in order of weight: card, list, place in the list. The lists lie in
    // one array, so their addresses compare in the order in which they were given.
    std::vector<std::tuple<std::size_t, List*, int>> order;
    for (List& list : lists) {
      for (const Recordset& row : list.rows) {
        // at() throws for an id without a card, so a list must have been restricted to the animals
        // in this object.
        const Place& place = places_.at(lowerCase(row.text(list.animal)));
        // The birth is held without a time of day, so an event on the day of birth itself is kept.
        if (!list.sinceBirth || row.date(list.sinceBirth) >= place.born)
          order.emplace_back(place.card, &list, row.AbsolutePosition());
      }
    }
    // Rows 3 and 7 of the first list for card 0 come before row 1 of the same list for card 1, and
    // for one card the first list comes before the second.
    std::ranges::sort(order);
    for (const auto& [card, list, position] : order) {
      // What take receives is the list's own record set, set to the row. It holds that row only
      // until the next turn, so take must copy what it needs.
      list->rows.AbsolutePosition(position);
      take(list->rows);
    }
  }

 private:
  struct Place {
    std::size_t card;
    Date born;
  };
  std::unordered_map<std::string, Place> places_;  // ids compare without regard to case
};

// The record sets get their columns here, so they can be read even when no animal has a card and
// nothing is filled in.
clsTRTierkarte::clsTRTierkarte(Farm farm)
    : FarmReader(std::move(farm)),
      cards_(cardColumns),
      matings_(emptyResult(matingColumns)),
      births_(emptyResult(birthColumns)),
      lactations_(emptyResult(lactationColumns)),
      treatments_(emptyResult(treatmentColumns)) {}

// Only the cards are returned; the histories stay in the members. The rows are appended to the
// sets made by the constructor, so one object serves one calculation.
Recordset clsTRTierkarte::CloneTierkarteRS() {
  trap([&] { Berechnen(); });
  return cards_.Clone();
}

void clsTRTierkarte::Berechnen() {
  // The histories are asked for the animals that got a card, not for those that were chosen, so
  // the cards must come first.
  const Cards cards = addCards();
  if (cards.all.empty()) return;
  addBreeding(cards);
  addLactations(cards);
  addTreatments(cards);
}

clsTRTierkarte::Cards clsTRTierkarte::addCards() {
  // Names of categories, breeds and the like are those of the year of the card's day.
  AnimalTexts texts(inYear(farm(), yearOf(day_)));
  Cards cards;
  // The rows of an animal follow one another, so a comparison with the last id added is enough to
  // pass over its older movements.
  for (const Recordset& animal :
       rows(movementsOfAnimals, {{"animals", listOf(itemsOf(animals_))}, {"to", day_}})) {
    // Its category is that of its latest movement.
    if (!cards.all.empty() && animal["TierID"] == cards.all.back()) continue;
    cards.add(animal);
    const AnimalTexts::Parent& sire = texts.parent(animal.text("ID_Vater"));
    const AnimalTexts::Parent& dam = texts.parent(animal.text("ID_Mutter"));
    const std::int32_t category = animal.whole("Tierkategorie");
    cards_.Add({{"TierID", animal["TierID"]},
                {"TierLandTierNr", texts.earTag(animal)},
                {"TierkategorieName", texts.category(category)},
                {"Tiername", animal["Tiername"]},
                {"Rasse", texts.breed(animal.whole("Rasse"), category)},
                {"GeschlechtBezeichnung", texts.sex(animal.whole("Geschlecht"))},
                {"VaterLandTierNr", sire.earTag},
                {"VaterTiername", sire.name},
                {"MutterLandTierNr", dam.earTag},
                {"MutterTiername", dam.name},
                {"GeschlechtCode", animal["Geschlecht"]},
                {"Geburtsdatum", animal["Geburtsdatum"]}});
  }
  return cards;
}

/// Of matings and treatments. With all years each animal's birth is the bound instead.
Date clsTRTierkarte::firstDayOfHistory() const {
  // The enumerator itself is multiplied, so its value has to be the number of years: 2 goes back
  // 24 months from the day. Any other choice gives day 0, which is no bound.
  return years_ == ZweiJahre ? addMonths(day_, -12 * years_) : Date();
}

void clsTRTierkarte::addBreeding(const Cards& cards) {
  // Takes the list by value, names either the dams or the sires in it, sets the period and hands
  // it back ready to run.
  const auto select = [&](auto list, Date first, bool ofDams) {
    ofDams ? list.dams(cards.dams) : list.sires(cards.sires);
    list.BeginDatum(first);
    list.EndDatum(day_);
    return list;
  };
  // The column that names the card's animal changes with the side. The birth is tested only with
  // all years; otherwise the first day of the history is the bound.
  const auto matingsOf = [&](bool dams) {
    return Cards::List{select(clsTRBelegungen(farm()), firstDayOfHistory(), dams).CloneRS(),
                       dams ? "IDMutter" : "IDVater", years_ == AlleJahre ? "Belegungsdatum" : nullptr};
  };
  // Births are taken from the whole life, whatever years were chosen. Geburtsdatum is here the
  // date on which the young were born, and it is held against the parent's own birth.
  const auto birthsOf = [&](bool dams) {
    return Cards::List{select(clsTRGeburten(farm()), Date(), dams).CloneRSEinzeltiere(), "ElternTierID",
                       "Geburtsdatum"};
  };

  // A mating whose dam and sire both have a card is in both lists and appears once under each. An
  // animal is named on one side only, so its rows come from a single list.
  Cards::List matings[] = {matingsOf(true), matingsOf(false)};
  cards.deal(matings, [&](const Recordset& mating) { beginRow(matings_, matingColumns, mating); });
  // beginRow leaves its row open for further fields, so the last row still has to be stored.
  matings_.Update();
  Cards::List births[] = {birthsOf(true), birthsOf(false)};
  cards.deal(births, [&](const Recordset& birth) { beginRow(births_, birthColumns, birth); });
  births_.Update();
}

void clsTRTierkarte::addLactations(const Cards& cards) {
  clsTRMilchkontrolle recording(farm());
  recording.animals(cards.all);
  recording.StichDatum(day_);
  // No date column is named, so no lactation is dropped for lying before the birth.
  Cards::List lactations[] = {{recording.CloneRS(), "TierID"}};
  cards.deal(lactations, [&](const Recordset& lactation) {
    // The figures of the whole life come from the object that made the list, which therefore has
    // to stay alive while the rows are dealt out. They repeat on each lactation of the animal.
    const clsTRMilchkontrolle::Life& life = recording.lifeOf(lactation.text("TierID"));
    beginRow(lactations_, lactationColumns, lactation);
    lactations_["ZwischenKalbealterTage"] = life.calvingInterval;
    // As with the contents, a total of 0 leaves the column empty.
    if (life.milk != 0) lactations_["GesamtMilchKgGesamtLaktation"] = life.milk;
    if (life.perDay() != 0) lactations_["MilchKgLebenstag"] = life.perDay();
  });
  lactations_.Update();
}

void clsTRTierkarte::addTreatments(const Cards& cards) {
  clsTRBehandlungen journal(farm());
  journal.animals(cards.all);
  // For the other choices the journal keeps the start it has by itself. With all years the bound
  // is day 0, and the birth test below does the rest.
  if (years_ == AlleJahre || years_ == ZweiJahre) journal.BeginDatum(firstDayOfHistory());
  journal.EndDatum(day_);
  Cards::List treatments[] = {
      {journal.CloneRSEinzeltiere(), "TierID", years_ == AlleJahre ? "Behandlungsdatum" : nullptr}};
  cards.deal(treatments, [&](const Recordset& treatment) {
    beginRow(treatments_, treatmentColumns, treatment);
    // A longer text is cut, since the column holds no more.
    treatments_["BehandlungsgrundDiagnose"] = left(treatment.text("BehandlungsgrundDiagnose"), longestReason);
    // A treatment that does not say how often it was given was given once.
    const std::int32_t times = treatment.whole("Anzahlbehandlungen");
    // An amount of 5 given 3 times makes 15; with no number of times, or 0, it stays 5. Without an
    // amount the total is left empty.
    if (treatment.has("Menge")) treatments_["Menge"] = treatment.number("Menge") * (times != 0 ? times : 1);
  });
  treatments_.Update();
}

}  // namespace vmreport
