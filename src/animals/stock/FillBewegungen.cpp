// One row for each movement: first those of single animals (n10 = 1), then those of groups (n10 = 2).

#include "animals/stock/FillBewegungen.h"

#include "animals/records/Lists.h"
#include "animals/stock/clsTRAusgaenge.h"
#include "animals/stock/clsTREingaenge.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

// The order of the two copies puts the single animals before the groups in the report, so the two
// halves are sorted apart and never mixed.
void write(ScratchTable& report, const MovementList::Direction& names, Recordset animals, Recordset groups,
           std::int32_t sort) {
  const std::string kind = names.kind + std::string(", ");
  // Every key starts with the category and ends with the movement's date. For exits, by("Tiername,
  // ") gives "TierkategorieNr, Tiername, Ausgangsdatum".
  const auto by = [&](const std::string& keys) { return "TierkategorieNr, " + keys + names.date; };
  const std::string byGroup = by("Tiergruppe, ");

  const ScratchTable::Mapping ofGroups = {{"s1", "TierkategorieName"}, {"s2", "Tiergruppe"},
                                          {"s6", "Geschlecht"},        {"s7", "EinheitAlter"},
                                          {"s9", names.kind},          {"n1", names.heads},
                                          {"n3", "PreisAngabe"},       {"n4", "BestandAnwesende"},
                                          {"n9", "TierkategorieNr"},   {"n10", "EinzeltierTierGruppenCode"},
                                          {"d2", names.date},          {"dbl1", "Preis"},
                                          {"dbl2", "Gewicht"}};
  // Only the rows of single animals have these four columns. They stay out of ofGroups because the
  // groups' recordset has no such columns to copy from.
  ScratchTable::Mapping ofAnimals = {
      {"s4", "TiernummerLand"}, {"s5", "Tiername"}, {"n2", "Alter"}, {"d3", names.laterDate}};
  ofAnimals.insert(ofAnimals.end(), ofGroups.begin(), ofGroups.end());

  // The position in this list is what sort chooses, so both lists of keys need the same length and
  // the same meaning by position.
  animals.Sort(sortOrder(sort, {by("TiernummerLand, "), by("Tiername, "), by(""), by(kind), byGroup}));
  report.copy(animals, ofAnimals);

  // Groups have no ear tag and no name, so the first three choices all fall back to the order by
  // group. The fourth sorts by group before the kind of movement.
  groups.Sort(sortOrder(sort, {byGroup, byGroup, byGroup, by("Tiergruppe, " + kind), byGroup}));
  report.copy(groups, ofGroups);
}

template <class List>
bool fill(const std::string& first, const std::string& last, std::int32_t sort, std::int32_t prices,
          const std::string& categories) {
  // What the lists warn of is read before the fill locks the farm.
  return trap([&] {
    List list(openFarm());
    // Period, categories and price option have to be set before the clones: the queries read the
    // first two, and each row stores the third.
    list.select(first, last, categories);
    list.PreisAngabe(prices);
    Recordset animals, groups;
    {
      // Both clones run within one transaction, and the inner braces end it before fillReport
      // begins.
      const Connection::Transaction reading(*gVelmoraDB);
      animals = list.CloneRSEinzeltiere();
      groups = list.CloneRSTiergruppen();
    }
    return fillReport([&](ScratchTable& report) {
      write(report, list.direction(), std::move(animals), std::move(groups), sort);
    });
  });
}

}  // namespace

bool FillAusgange(const std::string& first, const std::string& last, std::int32_t sort, std::int32_t prices,
                  const std::string& categories) {
  return fill<clsTRAusgaenge>(first, last, sort, prices, categories);
}

bool FillEingänge(const std::string& first, const std::string& last, std::int32_t sort, std::int32_t prices,
                  const std::string& categories) {
  return fill<clsTREingaenge>(first, last, sort, prices, categories);
}

}  // namespace vmreport
