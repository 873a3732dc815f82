#include "gmf/AnimalStock.h"

#include <map>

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

}  // namespace

std::vector<AnimalStock> animalStock(const Farm& farm) {
  std::map<std::int32_t, std::int32_t> groups;
  for (Recordset& link : farm.rows(groupsOfCategories))
    groups.try_emplace(link.whole("Bezugselementcode"), link.whole("Elementcode"));

  std::map<Line, AnimalStock> lines;
  forEachAnimalRecord(farm, [&](const Recordset& record, const CategoryLink& link) {
    const auto group = groups.find(link.category);
    const Headcount animals = Headcount::of(record);
    const bool hasAnimals = !animals.isEmpty() || animals.average() != 0;  // a deduction has less than none
    if (group == groups.end() || !hasAnimals) return;

    AnimalStock& stock = lines[{link.category, record.whole("Tierkategorie"), link.chosenBy, link.keeping}];
    const double summered = record.number("GMFSoemmerungTiere");
    stock.category = link.category;
    stock.group = group->second;
    stock.animals += animals;
    stock.concentrate += record.number("KFVKgFSProEinheit");
    stock.summeredAnimals += summered;
    stock.summeredDays += summered * record.number("GMFSoemmerungTage");
    stock.summerConcentrate += record.number("GMFSoemmerungKFDtFSTotal");
    stock.meadowForage += record.number("WiesenWeidefutter");
  });
  discardEmptyGroups(lines, [](const Line& line) { return line.category; });

  std::vector<AnimalStock> stock;
  for (const auto& [line, ofLine] : lines) stock.push_back(ofLine);
  return stock;
}

}  // namespace vmreport
