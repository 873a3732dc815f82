/*
 * Reads the farm's record of the year and answers from it, as single settings and as a list of one
 * row in readable texts. Berechnen fetches the record, has inTexts translate it along the table of
 * items, adds the adviser's line and keeps the results together in held_. The constructor and
 * Sprache run it themselves, and the getters here answer from what it last read. GVEBerechnung
 * stands apart: it sums livestock units from the animal table at each call.
 */
#include "refdata/clsvmBetrieb.h"

#include <algorithm>
#include <variant>

#include "frame/clsResource.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmGemeinde.h"

namespace vmreport {

namespace {

/// What becomes of a stored value in the record. For a code it is the text in its family.
enum Treatment { Copied, Municipality, Percentage };

// The variant tells two cases apart by type: a Codefamilie has the stored number looked up as
// text, a Treatment works on the value itself. An entry with nothing but its field is copied from
// the column of that name, as TVDNr is.
struct Item {
  Column field;
  std::variant<Treatment, Codefamilie> source = Copied;
  const char* column = nullptr;  ///< where it isn't named as the field
};

// The order of the entries is the order of the list's columns. The last name in an entry must be
// spelled as in the database, not as the field. One stored column can serve two fields: Gemeinde
// gives the municipality's name and, as GemeindeNr, its number.
const std::vector<Item> items = {
    {{"Gemeinde", Kind::Text, 50}, Municipality},
    {{"Kanton", Kind::Text, 50}, Codefamilie::Kantone},
    {{"Sprache", Kind::Text, 50}, Codefamilie::Sprachen},
    {{"OffizielleZone", Kind::Text, 50}, Codefamilie::Zonen},
    {{"Klimazone", Kind::Text, 80}, Codefamilie::Klimaregionen},
    {{"Rechtsform", Kind::Text, 50}, Codefamilie::Rechtsformen},
    {{"Betriebsform", Kind::Text, 50}, Codefamilie::Betriebsformen},
    {{"Betriebsleitung", Kind::Text, 50}, Codefamilie::Betriebsleitungen},
    {{"Produktionsform", Kind::Text, 50}, Codefamilie::Produktionsformen},
    {{"Eigentumsform", Kind::Text, 50}, Codefamilie::Eigentumsformen},
    {{"Zusammenarbeitsform", Kind::Text, 50}, Codefamilie::Zusammenarbeitsformen},
    {{"BetriebszweigGemeinschaft1", Kind::Text, 100},
     Codefamilie::Betriebszweiggemeinschaften,
     "TierhalterGemeinschaft"},
    {{"BetriebszweigGemeinschaft2", Kind::Text, 100},
     Codefamilie::Betriebszweiggemeinschaften,
     "TierhalterGemeinschaft2"},
    {{"WirdHeuBelueftet", Kind::Text, 50}, Codefamilie::Heubelueftungen},
    {{"MilchSilofreiHergestellt", Kind::Text, 50}, Codefamilie::JaNein},
    {{"StalleinrichtungMilchkühe", Kind::Text, 50}, Codefamilie::Stalleinrichtungen},
    {{"BetriebsnummerKanton", Kind::Text, 20}},
    {{"BuchhaltungEinzelbetriebeVorgaengig", Kind::Text, 50}},
    {{"TVDNr", Kind::Text, 20}},
    {{"InPachtSeit", Kind::Text, 10}},
    {{"BetriebsnummerBio", Kind::Text, 20}},
    {{"Beratername", Kind::Text, 100}},
    {{"Düngungsplandatum", Kind::Date}},
    {{"Rechnungsjahr", Kind::Long}},
    {{"GemeindeNr", Kind::Long}, Copied, "Gemeinde"},
    {{"BetriebInPachtSeitJahr", Kind::Long}},
    {{"UebernahmeJahr", Kind::Long}, Copied, "JahrUebernahmeBetrieb"},
    {{"ErhebungsJahrSteuerErtragswert", Kind::Long}},
    {{"UmstellungsjahrBIO", Kind::Long}},
    {{"Hochstammbaeume", Kind::Long}},
    {{"EinzelstammbaeumeAnerkannt", Kind::Long}},
    {{"MutterkuhTyp", Kind::Long}},
    {{"KraftfutterzuteilungPferde", Kind::Long}},
    {{"MastendgewichtMutterkuhkälber", Kind::Long}},
    {{"AusmastWeidelämmer", Kind::Long}},
    {{"AufstallungLegehennen", Kind::Long}},
    {{"Masttruten", Kind::Long}},
    {{"ArbeitsteiligeKaninchenproduktion", Kind::Long}},
    {{"AnzahlBetriebeBetriebsgemeinschaft", Kind::Long}, Copied, "AnzahlBetriebeBetriegsgemeinschaft"},
    {{"AnzahlBetriebeBetriebszweiggemeinschaft1", Kind::Long},
     Copied,
     "AnzahlBetriebeTierhaltergemeinschaft"},
    {{"AnzahlBetriebeBetriebszweiggemeinschaft2", Kind::Long},
     Copied,
     "AnzahlBetriebeTierhaltergemeinschaft2"},
    {{"BetriebsnummerBUR", Kind::Long}},
    {{"BuchstellennummerAktuell", Kind::Long}, Copied, "BuchstellennummerAktuel"},
    {{"BuchstellennummerVorgaengig", Kind::Long}},
    {{"BuchhaltungAktuell", Kind::Long}, Copied, "BuchhaltungAktuel"},
    {{"BuchhaltungVorgaengig", Kind::Long}},
    {{"Hoehe", Kind::Single}},
    {{"BF", Kind::Single}},
    {{"LN", Kind::Single}},
    {{"GVE", Kind::Single}},
    {{"RaumeinheitenFamilie", Kind::Single}},
    {{"RaumeinheitenAngestellteBetrieb", Kind::Single}},
    {{"RaumeinheitenHausangestellte", Kind::Single}},
    {{"RaumeinheitenNebengeschäft", Kind::Single}},
    {{"RaumeinheitenWohnrecht", Kind::Single}},
    {{"RaumeinheitenBetrieb", Kind::Single}},
    {{"Wohnrechtschuld", Kind::Double}},
    {{"Wohnrechtsamortisation", Kind::Double}},
    {{"KaufPreisLandgut", Kind::Double}},
    {{"KaufPreisPächtervermögen", Kind::Double}},
    {{"ErtragswertBeiUebernahme", Kind::Double}},
    {{"SteuerErtragswert", Kind::Double}},
    {{"WohnrechtsAbzug", Kind::Double}},
    {{"SteuerfreierBetrag", Kind::Double}},
    {{"FehlerbereichGFB", Kind::Double}, Percentage, "FehlerbereichTSBilanz"},
    {{"Krippenverluste", Kind::Double}, Percentage},
};

// All columns are fetched, because the items and setting() pick theirs by name only later.
const std::string recordOfYear =
    "SELECT * FROM vmBetrieb WHERE Rechnungsjahr = :year AND " + notDeleted("vmBetrieb");

/// Losses and error margin count with at most 5 percent.
double limited(const Value& percentage) {
  // A missing percentage counts as 0; 3 stays 3, while 8 becomes 5.
  return std::min(valueOr<double>(percentage), 5.0);
}

// Has the same columns as a filled list, so callers can rely on them even when nothing was read.
Recordset withoutRows() {
  Columns columns;
  for (const Item& item : items) columns.push_back(item.field);
  return Recordset(columns);
}

// Gives one row, or none if the year has no record.
Recordset inTexts(const Record& record, const Farm& farm) {
  Recordset result = withoutRows();
  if (!record.exists()) return result;
  const clsvmEigenschaft codes(farm);
  result.AddNew();
  for (const auto& [field, source, column] : items) {
    const Value stored = record[column ? column : field.name.c_str()];
    if (const auto* family = std::get_if<Codefamilie>(&source)) {
      result[field.name] = codes.GetText(*family, valueOr<std::int32_t>(stored));
      continue;
    }
    // Cannot fail: the variant has just two alternatives, and the code families have left the loop
    // pass above.
    const Treatment treatment = std::get<Treatment>(source);
    // The limit is applied here as well as in Krippenverluste() and FehlerbereichGFB(), so that
    // the list and the getters agree.
    result[field.name] = treatment == Municipality ? clsvmGemeinde(farm).Name(stored)
                         : treatment == Percentage ? Value(limited(stored))
                                                   : NZ(stored, emptyValue(field.kind));
  }
  result.Update();
  return result;
}

std::string adviser(const Record& record) {
  if (!record.exists()) return {};
  return (gResource ? gResource->GetText("200.8") : "") + " " + record.text("Beratername");
}

}  // namespace

clsvmBetrieb::clsvmBetrieb(Farm farm) : FarmReader(std::move(farm)) {
  Berechnen();
}

// The texts held are in one language and must be made anew. The base has to take the language
// first, since Berechnen looks them up with the farm's settings.
void clsvmBetrieb::Sprache(std::int16_t language) {
  FarmReader::Sprache(language);
  Berechnen();
}

// Everything is built in a local Reading and moved to held_ at the end, so an error halfway leaves
// held_ empty instead of a record without its texts. A year without a record is no error: it
// counts as done, with nothing in it.
void clsvmBetrieb::Berechnen() const {
  held_ = {};
  trap([&] {
    Reading found;
    found.record = Record(rows(recordOfYear));
    found.inTexts = inTexts(found.record, farm());
    found.adviser = adviser(found.record);
    found.done = true;
    held_ = std::move(found);
  });
}

// 0 means that nothing has been read. After a read, a stored code above 0 is returned as it is,
// and a stored 0 gives way to the standard.
std::int32_t clsvmBetrieb::setting(const char* column, std::int32_t standard) const {
  if (!held_.done) return 0;
  const std::int32_t code = held_.record.whole(column);
  return code > 0 ? code : standard;
}

bool clsvmBetrieb::IsBio() const {
  constexpr std::int32_t Organic = 3, InConversion = 4;
  // A 0 is taken as a sign that the record was not read yet, so it is read once more before the
  // answer.
  if (Produktionsform() == 0) Berechnen();
  return Produktionsform() == Organic || Produktionsform() == InConversion;
}

float clsvmBetrieb::Krippenverluste() const {
  return static_cast<float>(limited(held_.record["Krippenverluste"]));
}

float clsvmBetrieb::FehlerbereichGFB() const {
  return static_cast<float>(limited(held_.record["FehlerbereichTSBilanz"]));
}

// From 2012 on the stored code no longer counts. Whether a read succeeded is asked first, so that
// without one the answer is 0 in every year, as setting() gives it.
std::int32_t clsvmBetrieb::ArbeitsteiligeKaninchenproduktion() const {
  return held_.done && year() >= 2012 ? RabbitsFrom2012
                                      : setting("ArbeitsteiligeKaninchenproduktion", UsualRabbits);
}

Recordset clsvmBetrieb::CloneRS() const {
  return held_.done ? held_.inTexts.Clone() : withoutRows();
}

float clsvmBetrieb::GVEBerechnung() const {
  float sum = 0;
  trap([&] {
    const clsvmEigenschaft codes(farm());
    for (Recordset& row : rows("SELECT Plätze, Tiere, Tage, Unterkategorie FROM vmGETier"
                               " WHERE SollIst = :variant AND BetriebsJahr = :year")) {
      // Places count for the full year, animals by their share of days: 2 places and 10 animals
      // for 73 days make 2 + 10 * 73 / 365 = 4. With a livestock unit of 0.5 such a row adds 2 to
      // the sum.
      const double animals = row.number("Plätze") + row.number("Tiere") * row.number("Tage") / 365;
      sum += codes.GetWert(Codefamilie::Unterkategorien, row.whole("Unterkategorie")) * animals;
    }
  });
  return sum;
}

}  // namespace vmreport
