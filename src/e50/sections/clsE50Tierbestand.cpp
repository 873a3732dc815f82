/*
 * Builds the livestock lines of a year from one grouped query, which keeps animals that were away
 * and animals taken in as separate sums. CloneRS writes one line for a group, or two where both
 * kinds occur, and completeLine adds the accounts and the livestock units to each. The closing
 * counts of the year before are loaded once into a map and used up as the lines are written. The
 * figures of a group have to be in the line before completeLine runs, because it reads the places
 * from there.
 */
#include "e50/sections/clsE50Tierbestand.h"

#include <utility>

#include "e50/sections/Section.h"
#include "frame/StoredDay.h"
#include "platform/Dates.h"
#include "refdata/AccountingPeriod.h"
#include "refdata/CodeConditions.h"

namespace vmreport {

namespace {

// The divisor is the same in leap years. 10 animals for 73 days are 730 animal days, or 2 animals
// for the year.
constexpr double daysOfYear = 365;

/// What tells the lines apart and orders them.
constexpr const char* keys[] = {"Tierkategorie", "Unterkategorie", "TierGruppeNr", "Reihenfolge",
                                "Bezeichnung"};
/// What only the first line of a group has.
constexpr const char* figuresOfGroup[] = {
    "Aufstallungssystem", "TiereMitNurMist", "Plaetze",        "AnzahlStückEndePeriode",
    "AnzahlRAUS",         "AnzahlBTS",       "AnzahlFreiland", "StichtagsbestandAgis",
    "LaufhofTage",        "LaufhofTiere",    "WeideStunden",   "WeideTage",
    "WeideTiere"};
constexpr const char* accounts[] = {"Kostenstelle", "Kostenträger", "Sachkonto"};
constexpr const char* figuresOfLine[] = {"Tiere",      "Tage", "GVEFaktor", "GVE", "AnzahlStückVorjahr",
                                         "Zusatzzeile"};

/// A group's days or hours: the mean of its records, weighted by the animals that spend them. Without such
/// animals the greatest value stands. The mean is a single like the recorded values, so that equal ones give
/// exactly that value.
std::string meanPerAnimal(const std::string& time, const std::string& animals) {
  // For example, 10 animals with 100 days and 30 with 200 days give (1000 + 6000) / 40 = 175. If
  // both records had 0 animals, the result would be 200.
  const std::string allAnimals = "SUM(stock." + animals + ")";
  const std::string mean = "SUM(stock." + animals + " * stock." + time + ") / " + allAnimals;
  return "IIf(" + allAnimals + " > 0, CSng(" + mean + "), MAX(stock." + time + ")) AS " + time;
}

// The sign of Tiere decides which sums a record goes to, and 0 animals go to the "Weg" side
// together with their days. The inner join drops groups whose sub-category isn't among the codes.
const std::string groupsOfYear =
    "SELECT stock.Tierkategorie, stock.Unterkategorie, stock.TierGruppeNr, code.Reihenfolge, " +
    nameOfCode(Codefamilie::Unterkategorien, "stock.Unterkategorie") +
    " AS Bezeichnung,"
    " SUM(IIf(stock.Tiere <= 0, stock.Tiere, 0)) AS TiereWeg, SUM(IIf(stock.Tiere <= 0, stock.Tage, 0)) AS TageWeg,"
    " SUM(IIf(stock.Tiere > 0, stock.Tiere, 0)) AS TiereDazu, SUM(IIf(stock.Tiere > 0, stock.Tage, 0)) AS TageDazu,"
    " SUM(IIf(stock.Tiere <= 0, stock.Tiere * stock.Tage, 0)) AS TiertageWeg,"
    " SUM(IIf(stock.Tiere > 0, stock.Tiere * stock.Tage, 0)) AS TiertageDazu,"
    " MAX(stock.Aufstallungssystem) AS Aufstallungssystem, MAX(stock.TiereMitNurMist) AS TiereMitNurMist,"
    " SUM(stock.Plätze) AS Plaetze, SUM(stock.AnzahlStückEndePeriode) AS AnzahlStückEndePeriode,"
    " SUM(stock.AnzahlRAUS) AS AnzahlRAUS, SUM(stock.AnzahlBTS) AS AnzahlBTS,"
    " SUM(stock.AnzahlFreiland) AS AnzahlFreiland, SUM(stock.StichtagsbestandAgis) AS StichtagsbestandAgis,"
    " SUM(stock.LaufhofTiere) AS LaufhofTiere, SUM(stock.WeideTiere) AS WeideTiere, " +
    meanPerAnimal("LaufhofTage", "LaufhofTiere") + ", " + meanPerAnimal("WeideStunden", "WeideTiere") + ", " +
    meanPerAnimal("WeideTage", "WeideTiere") + " FROM vmGETier AS stock INNER JOIN " +
    codesInOrder(Codefamilie::Unterkategorien) +
    " AS code ON stock.Unterkategorie = code.Elementcode"
    " WHERE stock.Betriebsjahr = :year AND stock.SollIst = :variant"
    " GROUP BY stock.TierGruppeNr, stock.Unterkategorie, stock.Tierkategorie, code.Reihenfolge";

// A missing category or group becomes 0 here, so that such records and those numbered 0 add up to
// one count under one key.
constexpr auto closingCountsOfYearBefore =
    "SELECT Nz(stock.Tierkategorie, 0) AS Kategorie, stock.Unterkategorie, Nz(stock.TierGruppeNr, 0) AS Gruppe,"
    " SUM(stock.AnzahlStückEndePeriode) AS Anzahl FROM vmGETier AS stock"
    " WHERE stock.Betriebsjahr = :year - 1 AND stock.SollIst = :variant"
    " GROUP BY Nz(stock.Tierkategorie, 0), stock.Unterkategorie, Nz(stock.TierGruppeNr, 0)";
constexpr auto accountsOfSubCategory =
    "SELECT * FROM vmGETierKontierung WHERE Betriebsjahr = :year AND TierUnterkategorie = :subCategory";

// The lists serve as field names on both sides of the copying. A name in keys or figuresOfGroup
// must therefore also be a column of groupsOfYear, and one in accounts a column of
// vmGETierKontierung.
const Columns columns = [] {
  Columns all;
  const auto append = [&](const auto& names) {
    for (const char* name : names) all.push_back({name, Kind::Empty});
  };
  append(keys);
  append(figuresOfGroup);
  append(accounts);
  append(figuresOfLine);
  return all;
}();

}  // namespace

/// The columns of a group for the animals that were away, or for those taken in. Each record's animals stay
/// for its own days, so the animal days are not the product of the other two sums.
struct clsE50Tierbestand::Stays {
  const char *animals, *days, *animalDays;
};

// Each bound falls back by itself: a record that names just a start still ends on 31 December of
// the year.
Period clsE50Tierbestand::period() const {
  const Record days = trap([&] { return accountingPeriod(farm()); });
  return {givenDay(checkedDay("PeriodeStart", days["PeriodeStart"])).value_or(makeDate(year(), 1, 1)),
          givenDay(checkedDay("PeriodeEnd", days["PeriodeEnd"])).value_or(makeDate(year(), 12, 31))};
}

Recordset clsE50Tierbestand::CloneRS() const {
  constexpr Stays away{"TiereWeg", "TageWeg", "TiertageWeg"};
  constexpr Stays takenIn{"TiereDazu", "TageDazu", "TiertageDazu"};
  // This is a copy that the loop changes: a count is set to 0 once a line has taken it.
  HeadCounts yearBefore = GetAnzahlStueckEndePeriode();
  Recordset lines(columns);
  for (const Recordset& group : rows(groupsOfYear)) {
    // The two tests differ on purpose of the sums: away asks for animals, since records with 0
    // animals put their days there too. Taken in asks for days, so animals with 0 days give no
    // line of their own.
    const bool someAway = group.number(away.animals) < 0;
    const bool someTakenIn = group.number(takenIn.days) > 0;

    lines.AddNew();
    for (const char* figure : figuresOfGroup) lines[figure] = group[figure];
    if (group.has("Plaetze")) {
      // Records without a group and those of group 0 have a line each, but the same animals count once.
      double& before = yearBefore[{group.whole("Tierkategorie"), group.whole("Unterkategorie"),
                                   group.whole("TierGruppeNr")}];
      // If two groups share a key with 40 animals, the first gets 40 and the second 0. A group
      // that is new this year finds no entry, and the map then supplies 0.
      lines["AnzahlStückVorjahr"] = std::exchange(before, 0);
    }
    // The first line shows the animals taken in just when none were away. A group with neither
    // shows the sums of the away side.
    completeLine(lines, group, someTakenIn && !someAway ? takenIn : away);

    // The extra line gets no places and no other figures of the group, so that totals over the
    // lines count them once.
    if (someTakenIn && someAway) {
      lines.AddNew();
      lines["Zusatzzeile"] = 1;
      completeLine(lines, group, takenIn);
    }
  }
  // The query states no order, so the lines are sorted here after the last one is saved.
  lines.Sort("Tierkategorie, Reihenfolge, Plaetze DESC, Zusatzzeile");
  return lines;
}

// The caller must have added the line and, for the first line of a group, copied its places.
// Update ends the line, so nothing may be written to it afterwards.
void clsE50Tierbestand::completeLine(Recordset& line, const Recordset& group, const Stays& stays) const {
  for (const char* key : keys) line[key] = group[key];
  const std::int32_t subCategory = group.whole("Unterkategorie");
  const Record assigned(rows(accountsOfSubCategory, {{"subCategory", subCategory}}));
  for (const char* account : accounts) line[account] = assigned[account];

  const double factor = clsvmEigenschaft(farm()).GetWert(Codefamilie::Unterkategorien, subCategory);
  line["Tiere"] = group[stays.animals];
  line["Tage"] = group[stays.days];
  line["GVEFaktor"] = factor;
  // With 20 places, 3 animals away for 73 days and a factor of 0.5, this is (20 - 219 / 365) * 0.5
  // = 9.7. An extra line for 2 animals over 146 days has no places and gives 292 / 365 * 0.5 =
  // 0.4.
  line["GVE"] = (line.number("Plaetze") + group.number(stays.animalDays) / daysOfYear) * factor;
  line.Update();
}

clsE50Tierbestand::HeadCounts clsE50Tierbestand::GetAnzahlStueckEndePeriode() const {
  // Either a plan record or a stock record proves the variant. One that was planned without
  // animals thus yields no counts, and doesn't fall back to those of actualVariant.
  const bool hadVariant =
      farm().exists(
          "SELECT VarianteID FROM vmVariante WHERE Betriebsjahr = :year - 1 AND VarianteID = :variant") ||
      farm().exists("SELECT SollIst FROM vmGETier WHERE Betriebsjahr = :year - 1 AND SollIst = :variant");
  HeadCounts counts;
  for (const Recordset& row :
       rows(closingCountsOfYearBefore, {{"variant", hadVariant ? variant() : actualVariant}}))
    counts[{row.whole("Kategorie"), row.whole("Unterkategorie"), row.whole("Gruppe")}] +=
        row.number("Anzahl");
  return counts;
}

}  // namespace vmreport
