#include "gmf/AnimalStock.h"

#include <map>
#include <optional>

#include "nutrientbalance/livestock/AnimalRecords.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

/// A category's group of the farm year comes first; any other serves where there is none.
const std::string groupsOfCategories =
    "SELECT Bezugselementcode, Elementcode FROM vmEigenschaftStruktur WHERE Typ = " +
    literal(Codefamilie::GmfKategorien) + " ORDER BY IIF(" + validInYear("vmEigenschaftStruktur") + ", 0, 1)";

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

void add(AnimalStock& sum, const AnimalStock& more) {
  sum.animals += more.animals;
  sum.concentrate += more.concentrate;
  sum.summeredAnimals += more.summeredAnimals;
  sum.summeredDays += more.summeredDays;
}

std::map<Feeding, AnimalStock> herdsByFeeding(const Farm& farm) {
  std::map<Feeding, AnimalStock> herds;
  forEachAnimalRecord(farm, [&](const Recordset& record, const CategoryLink& link) {
    const auto recorded = [&](const char* column) {
      return record.has(column) ? std::optional(record.number(column)) : std::nullopt;
    };
    const double summered = record.number("GMFSoemmerungTiere");
    const Line line{link.category, record.whole("Tierkategorie"), link.chosenBy, link.keeping};
    AnimalStock& herd = herds[{line, recorded("KFVKgFSProEinheit"), recorded("GMFSoemmerungKFDtFSTotal"),
                               recorded("WiesenWeidefutter"), record.number("TiereMitNurMist", usualManure)}];
    add(herd, {.animals = Headcount::of(record),
               .concentrate = record.number("KFVKgFSProEinheit"),
               .summeredAnimals = summered,
               .summeredDays = summered * record.number("GMFSoemmerungTage")});
  });
  discardEmptyGroups(herds, [](const Feeding& feeding) { return feeding.line.category; });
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
    if (group == groups.end()) continue;
    if (line != feeding.line) stock.push_back({.category = group->first, .group = group->second});
    line = feeding.line;
    add(stock.back(), herd);
    stock.back().summerConcentrate += feeding.summerConcentrate.value_or(0);
    stock.back().meadowForage += feeding.meadowForage.value_or(0);
  }
  return stock;
}

}  // namespace vmreport
