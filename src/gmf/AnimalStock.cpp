#include "gmf/AnimalStock.h"

#include <map>
#include <optional>

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string records = "SELECT stock.*, " + keepingOfStock() +
                            " AS keeping FROM vmGETier AS stock"
                            " WHERE stock.BetriebsJahr = :year AND stock.SollIst = :variant";

/// A category's group of the farm year comes first; any other serves where there is none.
const std::string groupsOfCategories =
    "SELECT Bezugselementcode, Elementcode FROM vmEigenschaftStruktur WHERE Typ = " +
    literal(Codefamilie::GmfKategorien) + " ORDER BY IIF(" + validInYear("vmEigenschaftStruktur") + ", 0, 1)";

/// Which categories of the balance the farm's own categories lead to.
class Categories {
 public:
  /// What picks a record's link: a column, and the additional code in it.
  struct Choice {
    std::string_view column;
    std::int32_t code;
  };

  explicit Categories(const Farm& farm) : byOwnOptions_(farm.year > lastYearOfFarmWideSucklerCows) {
    for (Recordset& link : farm.rows(linksOfCategories()))
      if (link.has("Zusatzcode"))
        links_[{link.whole("Bezugselementcode"), link.whole("Zusatzcode")}].push_back(
            link.whole("Elementcode"));
  }

  /// A record counts once, however many of its codes have a link: a code that says something goes before 0.
  std::optional<Choice> choose(const Recordset& record) const {
    std::optional<Choice> general;
    for (const char* column : {"keeping", "MutterkuhTyp", "MastendgewichtMutterkuhkaelber"}) {
      const Choice choice{column, record.whole(column)};
      if (record.has(column) && links_.contains({record.whole("Unterkategorie"), choice.code})) {
        if (choice.code != 0) return choice;
        if (!general) general = choice;
      }
      if (!byOwnOptions_) break;
    }
    return general;
  }

  const std::vector<std::int32_t>& of(const Recordset& record, const Choice& choice) const {
    return links_.at({record.whole("Unterkategorie"), choice.code});
  }

 private:
  bool byOwnOptions_;
  std::map<std::pair<std::int32_t, std::int32_t>, std::vector<std::int32_t>> links_;
};

/// What makes a line of the list, in the order of the list.
struct Line {
  std::int32_t category, kind;
  std::string_view chosenBy;
  std::int32_t keeping;
  auto operator<=>(const Line&) const = default;
};

/// Records of a line that agree in all this share one amount of summer concentrate and of meadow forage.
struct Feeding {
  Line line;
  std::optional<double> concentrate, summerConcentrate, meadowForage;
  double manure;
  auto operator<=>(const Feeding&) const = default;
};

struct Herd {
  AnimalStock sums;
  double passingAnimals = 0;
};

void add(AnimalStock& sum, const AnimalStock& more) {
  sum.places += more.places;
  sum.animalDays += more.animalDays;
  sum.concentrate += more.concentrate;
  sum.summeredAnimals += more.summeredAnimals;
  sum.summeredDays += more.summeredDays;
}

std::map<Feeding, Herd> herdsByFeeding(const Farm& farm) {
  const Categories categories(farm);
  std::map<Feeding, Herd> herds;
  for (Recordset& record : farm.rows(records, keepingOfFarm(farm))) {
    const auto choice = categories.choose(record);
    if (!choice) continue;
    const auto recorded = [&](const char* column) {
      return record.has(column) ? std::optional(record.number(column)) : std::nullopt;
    };
    const double summered = record.number("GMFSoemmerungTiere");
    for (const std::int32_t category : categories.of(record, *choice)) {
      const Line line{category, record.whole("Tierkategorie"), choice->column,
                      choice->column == "keeping" ? choice->code : 0};
      Herd& herd = herds[{line, recorded("KFVKgFSProEinheit"), recorded("GMFSoemmerungKFDtFSTotal"),
                          recorded("WiesenWeidefutter"), record.number("TiereMitNurMist", 1)}];
      herd.passingAnimals += record.number("Tiere");
      add(herd.sums, {.places = record.number("Plätze"),
                      .animalDays = record.number("Tiere") * record.number("Tage"),
                      .concentrate = record.number("KFVKgFSProEinheit"),
                      .summeredAnimals = summered,
                      .summeredDays = summered * record.number("GMFSoemmerungTage")});
    }
  }
  return herds;
}

}  // namespace

std::vector<AnimalStock> animalStock(const Farm& farm) {
  std::map<std::int32_t, std::int32_t> groups;
  for (Recordset& link : farm.rows(groupsOfCategories))
    groups.try_emplace(link.whole("Bezugselementcode"), link.whole("Elementcode"));

  std::vector<AnimalStock> stock;
  std::optional<Line> line;
  for (const auto& [feeding, herd] : herdsByFeeding(farm)) {
    const auto group = groups.find(feeding.line.category);
    if (group == groups.end() || (herd.sums.places <= 0 && herd.passingAnimals <= 0)) continue;
    if (line != feeding.line) stock.push_back({.category = group->first, .group = group->second});
    line = feeding.line;
    add(stock.back(), herd.sums);
    stock.back().summerConcentrate += feeding.summerConcentrate.value_or(0);
    stock.back().meadowForage += feeding.meadowForage.value_or(0);
  }
  return stock;
}

}  // namespace vmreport
