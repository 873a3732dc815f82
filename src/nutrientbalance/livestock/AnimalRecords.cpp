#include "nutrientbalance/livestock/AnimalRecords.h"

#include <map>
#include <optional>
#include <vector>

#include "refdata/Codes.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

/// Up to this year the farm record says what kind of suckler cows there are; later each record of animals.
constexpr std::int16_t lastYearOfFarmWideSucklerCows = 2015;

/// The farm's own categories whose way of keeping matters, and where the code of that way stands.
struct Keeping {
  const char *categories, *code;
};
constexpr Keeping sucklerCows{"110", ":sucklerCows"}, sucklerCalves{"120, 121", ":sucklerCalves"},
    horses{"240", ":horses"}, lambs{"390, 391", ":lambs"}, hens{"570, 580", "stock.TiereMitNurMist"},
    turkeys{"610, 611, 612", ":turkeys"}, rabbits{"640, 641, 650", ":rabbits"};

std::string codeOfKeeping() {
  std::string code = "0";
  for (const Keeping& kept : {sucklerCows, sucklerCalves, horses, lambs, hens, turkeys, rabbits})
    code = std::string("IIf(stock.Unterkategorie IN (") + kept.categories + "), " + kept.code + ", " + code +
           ")";
  return code;
}

const std::string records =
    "SELECT stock.*, " + codeOfKeeping() + " AS keeping, stock.Unterkategorie IN (" + hens.categories +
    ") AS areHens FROM vmGETier AS stock WHERE stock.BetriebsJahr = :year AND stock.SollIst = :variant";

std::vector<Parameter> keepingOfFarm(const Farm& farm) {
  const clsvmBetrieb record(farm);
  const bool farmWide = farm.year <= lastYearOfFarmWideSucklerCows;
  return {{"sucklerCows", farmWide ? record.MutterkuhTyp() : 0},
          {"sucklerCalves", farmWide ? record.MastendgewichtMutterkuhkälber() : 0},
          {"horses", record.KraftfutterzuteilungPferde()},
          {"lambs", record.AusmastWeidelämmer()},
          {"turkeys", record.Masttruten()},
          {"rabbits", record.ArbeitsteiligeKaninchenproduktion()}};
}

/// A link that the catalogue repeats for another range of years must not double the animals.
const std::string allLinks =
    "SELECT DISTINCT Bezugselementcode, Zusatzcode, Elementcode FROM vmEigenschaftStruktur"
    " WHERE RecordType = 'UNTERKATEGORIE' AND Zusatzcode IS NOT NULL AND Typ = " +
    literal(Codefamilie::Bilanzkategorien) + " AND Bezugstyp = " + literal(Codefamilie::Unterkategorien);

/// From one of the farm's own categories and an additional code to the categories of the balance.
using Links = std::map<std::pair<std::int32_t, std::int32_t>, std::vector<std::int32_t>>;

/// The code that picks a record's link, and the column for which it stands.
struct Choice {
  std::string_view column;
  std::int32_t code;
};

/// Hens have the usual manure where their record names none, or a 0 that the catalogue has no link for.
std::optional<std::int32_t> codeIn(std::string_view column, const Recordset& record, const Links& links) {
  const auto code = record.has(column) ? std::optional(record.whole(column)) : std::nullopt;
  if (column != "keeping" || record.whole("areHens") == 0) return code;
  const bool unnamed = !code || (code == 0 && !links.contains({record.whole("Unterkategorie"), 0}));
  return unnamed ? usualManure : code;
}

std::optional<Choice> choose(const Links& links, const Recordset& record, std::int16_t year) {
  std::optional<Choice> general;
  for (const char* column : {"keeping", "MutterkuhTyp", "MastendgewichtMutterkuhkaelber"}) {
    const auto code = codeIn(column, record, links);
    if (code && links.contains({record.whole("Unterkategorie"), *code})) {
      if (code != 0) return Choice{column, *code};
      if (!general) general = Choice{column, 0};
    }
    if (year <= lastYearOfFarmWideSucklerCows) break;
  }
  return general;
}

}  // namespace

void forEachAnimalRecord(const Farm& farm,
                         const std::function<void(const Recordset& record, const CategoryLink&)>& visit) {
  Links links;
  for (Recordset& link : farm.rows(allLinks))
    links[{link.whole("Bezugselementcode"), link.whole("Zusatzcode")}].push_back(link.whole("Elementcode"));

  for (Recordset& record : farm.rows(records, keepingOfFarm(farm))) {
    const auto choice = choose(links, record, farm.year);
    if (!choice) continue;
    const auto [column, code] = *choice;
    for (const std::int32_t category : links.at({record.whole("Unterkategorie"), code}))
      visit(record, {category, column, column == "keeping" ? code : 0});
  }
}

}  // namespace vmreport
