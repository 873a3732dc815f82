/*
 * Lists the weighings of a period, each with the animal's daily gain since the one before. A
 * single query picks and sorts the weighings, and the loop in BerechnenMastEinzeltier turns them
 * into rows, remembering just the preceding one to work out the gain. That works because the query
 * keeps the weighings of an animal together and in order of date. Period and filters have to be
 * set before CloneMastEinzeltier, whose pointer leads into the object itself and so ends with it.
 */
#include "animals/fattening/clsTRMastEinzeltier.h"

#include "animals/herd/SlaughterYields.h"
#include "animals/records/AnimalCodes.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const Columns columns = {{"Name", Kind::Text, 50},     {"Tiernummer", Kind::Text, 25},
                         {"Geburtsdatum", Kind::Date}, {"Kategorie", Kind::Text, 100},
                         {"Gruppe", Kind::Text, 50},   {"Aktion", Kind::Text, 100},
                         {"Datum", Kind::Date},        {"Alter", Kind::Long},
                         {"Gewicht", Kind::Double},    {"Zuwachs", Kind::Double}};

// The codes count here whatever years they are valid for.

std::string isCode(const std::string& family, const std::string& element) {
  // The alias name has to match the one that isKnown gives to vmEigenschaft.
  return "name.Typ = " + family + " AND name.Elementcode = " + element;
}
// Entries and exits have separate code families, so the same number can mean two things: with
// AnzEingänge = 2 it is looked up among the entries, with 0 or Null among the exits.
const std::string isKind = isCode(
    "IIf(movement.AnzEingänge > 0, " + literal(Codefamilie::Eingangsarten, Codefamilie::Ausgangsarten) + ")",
    "movement.EingangAusgangArt");
const std::string isCategory = isCode(literal(Codefamilie::Tierkategorien), "movement.Tierkategorie");

std::string isKnown(const std::string& code) {
  return "EXISTS (SELECT name.Typ FROM vmEigenschaft AS name WHERE " + code + ")";
}

// DateDiff counts the month boundaries crossed, not full months: from 31 January to 1 February is
// 1, from 1 to 31 January is 0. The column and the age limit share this expression and so agree.
const std::string monthsOfAge = "DateDiff('m', animal.Geburtsdatum, movement.Datum)";

// A movement without a weight passes only on the day of birth, and Gewogen is then the birth
// weight, which is not marked as a carcass weight. Animals without a birth date drop out, as their
// age is Null. Sorting by TierID after TierNr keeps animals apart that share a number.
const std::string weighings =
    "SELECT animal.TierID, animal.TierNr, animal.Tiername, animal.Geburtsdatum, animal.Geschlecht,"
    " movement.Datum, movement.Tierkategorie,"
    " IIf(movement.Gewicht > 0, movement.Gewicht, animal.Geburtsgewicht) AS Gewogen,"
    " movement.Gewicht > 0 AND movement.[LG-SG-Code] = " +
    literal(Gewichtsart::Schlachtgewicht) + " AS IstSchlachtgewicht, " + monthsOfAge +
    " AS Monate,"
    " (SELECT TOP 1 TierGruppenText FROM vmTierGruppe WHERE TierGruppeNr = movement.TierGruppeNr) AS Gruppe, " +
    nameOrNumber("vmEigenschaft", "Text", isKind, "movement.EingangAusgangArt") + " AS Bewegungsart, " +
    nameOrNumber("vmEigenschaft", "Text", isCategory, "movement.Tierkategorie") +
    " AS Kategorie"
    " FROM vmTierBewegung AS movement INNER JOIN vmTier AS animal ON movement.ID_vmTier = animal.TierID WHERE " +
    inPeriod("movement.Datum") +
    " AND (movement.Gewicht > 0 OR (DateDiff('d', animal.Geburtsdatum, movement.Datum) = 0"
    " AND animal.Geburtsgewicht > 0))"
    " AND (:category <= 0 OR movement.Tierkategorie = :category) AND (:herd <= 0 OR movement.TierGruppeNr = :herd)"
    " AND movement.Tierkategorie IN (SELECT Tierkategorie FROM vmTierkategorieRegister) AND " +
    monthsOfAge + " <= :months AND " + isKnown(isKind) + " AND " + isKnown(isCategory) +
    " ORDER BY animal.TierNr, animal.TierID, movement.Datum, movement.Laufnummer";

struct Weighing {
  std::string animal;
  Date date;
  double weight = 0;  ///< of the living animal; 0 when unknown
};

/// In g a day. Only the days between the two weighings count, neither of their own.
double dailyGain(const Weighing& previous, const Weighing& weighing) {
  // From 100 kg on 1 March to 110 kg on 12 March there are 10 days between, so the gain is 1000 g.
  // Weighings on the same or on successive days leave no day between them and give 0 instead of a
  // division by zero.
  const int days = daysBetween(previous.date, weighing.date) - 1;
  const bool isKnown = previous.weight > 0 && weighing.weight > 0;
  return previous.animal == weighing.animal && isKnown && days > 0
             ? (weighing.weight - previous.weight) * 1000 / days
             : 0;
}

// A carcass of 120 kg at a yield of 80 percent was an animal of 150 kg. Without a yield the weight
// is 0, for unknown, so the row shows no weight and neither its own gain nor the next one is
// worked out.
double liveWeight(const Recordset& row, SlaughterYields& yields) {
  const double weight = row.number("Gewogen");
  if (!row.flag("IstSchlachtgewicht")) return weight;
  const double percent = yields.of(row, row.date("Datum"));
  return percent > 0 ? weight * 100 / percent : 0;
}

}  // namespace

clsTRMastEinzeltier::clsTRMastEinzeltier(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

Recordset* clsTRMastEinzeltier::CloneMastEinzeltier() {
  if (!trap([&] { return BerechnenMastEinzeltier(); }, "clsTRMastEinzeltier.BerechnenMastEinzeltier: "))
    return nullptr;
  result_.MoveFirst();
  return &result_;
}

bool clsTRMastEinzeltier::BerechnenMastEinzeltier() {
  if (!farm().database || daysBetween(first_, last_) < 0) return false;
  Recordset found = rows(
      weighings,
      {{"from", first_}, {"to", last_}, {"category", category_}, {"herd", group_}, {"months", maxMonth_}});
  SlaughterYields yields(farm(), last_);
  Weighing previous;
  std::int32_t unnamed = 0;
  for (const Recordset& row : found) {
    const Weighing weighing{row.text("TierID"), row.date("Datum"), liveWeight(row, yields)};
    const bool hasName = !IsEmptyValue(row["Tiername"]);
    // Counts up only when the animal changes, so that all weighings of a nameless animal carry the
    // same number, such as Unnamed0001.
    if (!hasName && weighing.animal != previous.animal) ++unnamed;
    result_.Add({{"Name", hasName ? row.text("Tiername") : "Unnamed" + format(unnamed, "0000")},
                 {"Tiernummer", row["TierNr"]},
                 {"Geburtsdatum", row["Geburtsdatum"]},
                 {"Kategorie", row["Kategorie"]},
                 {"Gruppe", row["Gruppe"]},
                 {"Aktion", row["Bewegungsart"]},
                 {"Datum", weighing.date},
                 {"Alter", row["Monate"]},
                 {"Gewicht", weighing.weight > 0 ? Value(weighing.weight) : Null},
                 {"Zuwachs", dailyGain(previous, weighing)}});
    // A weighing of unknown weight is remembered too: the next gain is then 0 and does not reach
    // back past it.
    previous = weighing;
  }
  // Asks the query, since result_ may still hold rows of an earlier call.
  return found.RecordCount() > 0;
}

}  // namespace vmreport
