#include "refdata/clsvmBetrieb.h"

#include <algorithm>

#include "frame/clsResource.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmGemeinde.h"

namespace vmreport {

namespace {

/// What becomes of a stored value in the record. Any other number is a code family, whose text is taken.
enum : std::int32_t { Copied = 0, Municipality = -1, Percentage = -2 };

struct Item {
  Column field;
  std::int32_t source = Copied;
  const char* column = nullptr;  ///< where it isn't named as the field
};

const std::vector<Item> items = {
    {{"Gemeinde", Kind::Text, 50}, Municipality},
    {{"Kanton", Kind::Text, 50}, 90},
    {{"Sprache", Kind::Text, 50}, 230},
    {{"OffizielleZone", Kind::Text, 50}, 120},
    {{"Klimazone", Kind::Text, 80}, 100},
    {{"Rechtsform", Kind::Text, 50}, 180},
    {{"Betriebsform", Kind::Text, 50}, 60},
    {{"Betriebsleitung", Kind::Text, 50}, 200},
    {{"Produktionsform", Kind::Text, 50}, 130},
    {{"Eigentumsform", Kind::Text, 50}, 190},
    {{"Zusammenarbeitsform", Kind::Text, 50}, 61},
    {{"BetriebszweigGemeinschaft1", Kind::Text, 100}, 62, "TierhalterGemeinschaft"},
    {{"BetriebszweigGemeinschaft2", Kind::Text, 100}, 62, "TierhalterGemeinschaft2"},
    {{"WirdHeuBelueftet", Kind::Text, 50}, 450},
    {{"MilchSilofreiHergestellt", Kind::Text, 50}, 240},
    {{"StalleinrichtungMilchkühe", Kind::Text, 50}, 241},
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

const std::string recordOfYear =
    "SELECT * FROM vmBetrieb WHERE Rechnungsjahr = ? AND " + notDeleted("vmBetrieb");

/// Losses and error margin count with at most 5 percent.
double limited(const Value& percentage) {
  return std::min(valueOr<double>(percentage), 5.0);
}

}  // namespace

const Record& clsvmBetrieb::record() const {
  if (!farm_) farm_ = FarmReader::record(recordOfYear, {year()});
  return *farm_;
}

std::int32_t clsvmBetrieb::setting(const char* column, std::int32_t standard) const {
  const std::int32_t code = record().whole(column);
  return code > 0 ? code : standard;
}

float clsvmBetrieb::Krippenverluste() const {
  return static_cast<float>(limited(record()["Krippenverluste"]));
}

float clsvmBetrieb::FehlerbereichGFB() const {
  return static_cast<float>(limited(record()["FehlerbereichTSBilanz"]));
}

std::string clsvmBetrieb::Beratername() const {
  if (!record().exists()) return {};
  return (gResource ? gResource->GetText("200.8") : "") + " " + record().text("Beratername");
}

Recordset clsvmBetrieb::CloneRS() const {
  Columns columns;
  for (const Item& item : items) columns.push_back(item.field);
  Recordset result(columns);
  trap([&] {
    if (!record().exists()) return;
    const clsvmEigenschaft codes(farm());
    result.AddNew();
    for (const auto& [field, source, column] : items) {
      const Value stored = record()[column ? column : field.name.c_str()];
      result[field.name] = source == Copied         ? NZ(stored, emptyValue(field.kind))
                           : source == Municipality ? clsvmGemeinde(farm()).Name(stored)
                           : source == Percentage
                               ? Value(limited(stored))
                               : codes.GetText(source, valueOr<std::int32_t>(stored), codes.Text);
    }
    result.Update();
  });
  return result.Clone();
}

float clsvmBetrieb::GVEBerechnung() const {
  float sum = 0;
  trap([&] {
    const clsvmEigenschaft codes(farm());
    for (Recordset& row : Recordset(db(),
                                    "SELECT Plätze, Tiere, Tage, Unterkategorie FROM vmGETier"
                                    " WHERE SollIst = ? AND BetriebsJahr = ? AND Plätze IS NOT NULL",
                                    {variant(), year()})) {
      const double animals = row.number("Plätze") + row.number("Tiere") * row.number("Tage") / 365;
      sum += codes.GetWert(905, row.whole("Unterkategorie"), codes.Wert) * animals;
    }
  });
  return sum;
}

}  // namespace vmreport
