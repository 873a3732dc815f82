/*
 * The stock is built in steps: categories are mapped to groups, each animal record is filed under
 * a sortable key, and records with an equal Line are summed. Since the map keeps equal lines side
 * by side, the last step compares a record only with the one before it.
 */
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
  // Members are compared in the order of their declaration, so moving one changes the order of the
  // list. The text behind chosenBy must outlive the map, as only a view is kept.
  auto operator<=>(const Line&) const = default;
};

// Category and group are left alone, since the records summed agree in both.
void add(AnimalStock& sum, const AnimalStock& more) {
  sum.animals += more.animals;
  sum.concentrate += more.concentrate;
  sum.summeredAnimals += more.summeredAnimals;
  sum.summeredDays += more.summeredDays;
  sum.summerConcentrate += more.summerConcentrate;
  sum.meadowForage += more.meadowForage;
}

}  // namespace

std::vector<AnimalStock> animalStock(const Farm& farm) {
  std::map<std::int32_t, std::int32_t> groups;
  // The first row for a category wins, which is why the query puts those valid in the year first.
  for (Recordset& link : farm.rows(groupsOfCategories))
    groups.try_emplace(link.whole("Bezugselementcode"), link.whole("Elementcode"));

  std::map<std::pair<Line, std::size_t>, AnimalStock> records;
  forEachAnimalRecord(farm, [&](const Recordset& record, const CategoryLink& link) {
    const auto group = groups.find(link.category);
    if (group == groups.end()) return;
    const Line line{link.category, record.whole("Tierkategorie"), link.chosenBy, link.keeping};
    const double summered = record.number("GMFSoemmerungTiere");
    // The running size makes each key unique, so a second record of the same line does not
    // overwrite the first.
    records[{line, records.size()}] = {.category = link.category,
                                       .group = group->second,
                                       .animals = Headcount::of(record),
                                       .concentrate = record.number("KFVKgFSProEinheit"),
                                       .summeredAnimals = summered,
                                       .summeredDays = summered * record.number("GMFSoemmerungTage"),
                                       .summerConcentrate = record.number("GMFSoemmerungKFDtFSTotal"),
                                       .meadowForage = record.number("WiesenWeidefutter")};
  });
  // What is noted without any animals stays out.
  discardEmptyGroups(records, [](const auto& key) { return key.first.category; });

  std::vector<AnimalStock> stock;
  const Line* last = nullptr;
  for (const auto& [key, record] : records) {
    // While last is null, stock is still empty and has no back to add to.
    if (last && *last == key.first)
      add(stock.back(), record);
    else
      stock.push_back(record);
    last = &key.first;
  }
  return stock;
}

}  // namespace vmreport
