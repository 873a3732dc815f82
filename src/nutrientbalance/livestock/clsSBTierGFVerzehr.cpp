/*
 * Builds the livestock table, one row for each distinct Line, and adds up the roughage that the
 * animals eat. Berechnen() first groups the animal records into lines, then fills a row for each:
 * the excretion, then the parts that fall in the yard and on pasture, then the solid manure, which
 * is worked out from the columns before it. The sum of the intake is kept in intake_ and handed
 * out by TSFutterverzehrJahrA1(). FutterverzehrProJahr() supplies the intake of one unit and can
 * also be called alone.
 */
#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"

#include <map>

#include "frame/clsPropertyBag.h"
#include "nutrientbalance/livestock/AnimalExcretion.h"
#include "nutrientbalance/livestock/AnimalRecords.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

// The names must match those that the functions below write. setExcretion() puts them together
// from the nutrient and "_Einheit" or "_Jahr", so a renamed column would no longer be found.
const Columns columns = Columns{{"TierkategorieText", Kind::Text, 100}, {"EinheitText", Kind::Text, 30},
                                {"TiereMitNurMist", Kind::Text, 30},    {"Tierkategorie", Kind::Long},
                                {"Unterkategorie", Kind::Long},         {"NgesAnfallGefluegel", Kind::Long},
                                {"AnzahlEinheiten", Kind::Double},      {"AbzugZuschlag", Kind::Double},
                                {"Anzahlkorrigiert", Kind::Double},     {"Futterverzehr", Kind::Double},
                                {"Ntot_Einheit", Kind::Double},         {"Nges_Einheit", Kind::Double},
                                {"P2O5_Einheit", Kind::Double},         {"K2O_Einheit", Kind::Double},
                                {"Mg_Einheit", Kind::Double},           {"Ntot_Jahr", Kind::Double}} +
                        clsSBTierGFVerzehr::yearlyExcretion.as(Kind::Double) +
                        Columns{{"TiereLaufhof", Kind::Single},     {"TageLaufhof", Kind::Single},
                                {"NgesLaufhof_Jahr", Kind::Double}, {"NtotLaufhof_Jahr", Kind::Double},
                                {"TiereWeide", Kind::Single},       {"StdWeide", Kind::Single},
                                {"TageWeide", Kind::Single},        {"NtotWeide_Jahr", Kind::Double},
                                {"NgesWeide_Jahr", Kind::Double},   {"TiereMitNurMistWert", Kind::Double},
                                {"VollmistNges_Jahr", Kind::Double}};

/// What makes a row of the table, in the order of the table.
struct Line {
  // The comparison goes through the members in this order, so the rows are sorted by category
  // first. Records that differ in any member, the link included, get rows of their own.
  std::int32_t category, kind, manure;
  CategoryLink link;
  auto operator<=>(const Line&) const = default;
};

/// The animals of a row, added up. Days and hours are those of all of them together.
struct Stock {
  Headcount animals;
  double inYard = 0, yardDays = 0;
  double grazing = 0, grazingHours = 0, grazingDays = 0;
};

std::map<Line, Stock> stockByLine(const Farm& farm) {
  std::map<Line, Stock> lines;
  forEachAnimalRecord(farm, [&](const Recordset& record, const CategoryLink& link) {
    // Records without a kind of manure join those that have the usual kind recorded.
    const auto manure = valueOr<std::int32_t>(record["TiereMitNurMist"], usualManure);
    Stock& stock = lines[{link.category, record.whole("Tierkategorie"), manure, link}];
    stock.animals += Headcount::of(record);
    stock.inYard += record.number("Laufhoftiere");
    // Weighted by the animals, so that the mean comes out right later: 10 animals with 100 days
    // and 30 with 200 days make 7000 days, or 175 for each of the 40.
    stock.yardDays += record.number("Laufhoftiere") * record.number("Laufhoftage");
    stock.grazing += record.number("Weidetiere");
    stock.grazingHours += record.number("Weidetiere") * record.number("Weidestunden");
    stock.grazingDays += record.number("Weidetiere") * record.number("Weidetage");
  });
  discardEmptyGroups(lines, [](const Line& line) { return line.category; });
  return lines;
}

/// Kilograms of one unit in a year.
struct Nitrogen {
  double Ntot, Nges;
};

/// Fills in what a unit and all of the row's animals excrete. The cows' corrected figures count as they are
/// printed, with one decimal, except for Ntot; the nitrogen that is returned is not rounded.
Nitrogen setExcretion(Recordset& row, const AnimalExcretion& excretion, double stockOfCategory) {
  const std::int32_t category = row.whole("Unterkategorie");
  // The row must already hold its category and its corrected number of animals, so
  // beginCategoryRow() has to come first.
  const double stock = row.number("Anzahlkorrigiert");
  const auto set = [&](const std::string& name, std::int32_t nutrient) {
    // The stock passed here is that of the whole category, while the yearly amount below is
    // multiplied by the animals of this row alone.
    const double exact = excretion.of(nutrient, category, stockOfCategory).kilograms;
    const bool rounded = category == Bilanzkategorie::Milchkuh && nutrient != Anfall::Ntot;
    // Rounding comes before multiplying: 118.46 kg count as 118.5, which makes 5925 kg for 50 cows
    // instead of 5923.
    const double counted = rounded ? roundHalfEven(exact, 1) : exact;
    row[name + "_Einheit"] = counted;
    row[name + "_Jahr"] = counted * stock;
    return exact;
  };
  // These calls also fill the columns of both nitrogen figures. The exact values go on to the yard
  // and the pasture.
  const Nitrogen nitrogen{set("Ntot", Anfall::Ntot), set("Nges", Anfall::Nges)};
  set("P2O5", Anfall::P2O5);
  set("K2O", Anfall::K2O);
  set("Mg", Anfall::Mg);
  return nitrogen;
}

/// On a day with access to the yard a tenth of the excretion falls there.
void setYard(Recordset& row, const Stock& stock, const Nitrogen& nitrogen) {
  // With 40 animals, 175 days and 100 kg for each unit, the yard gets 40 * 175 * 100 * 0.1 = 70000
  // divided by the days of the year. Without animals in the yard the days and amounts are 0.
  const double animals = stock.inYard, days = divideOrZero(stock.yardDays, animals);
  row["TiereLaufhof"] = animals;
  row["TageLaufhof"] = days;
  row["NtotLaufhof_Jahr"] = animals * days * nitrogen.Ntot * 0.1 / daysOfYear;
  row["NgesLaufhof_Jahr"] = animals * days * nitrogen.Nges * 0.1 / daysOfYear;
}

/// On pasture falls the share of the hours spent there.
void setPasture(Recordset& row, const Stock& stock, const Nitrogen& nitrogen) {
  constexpr double hoursOfYear = daysOfYear * 24;
  const double animals = stock.grazing;
  // Hours and days are averaged separately, each weighted by the animals: 20 animals with 10 hours
  // and 20 with 6 hours give 8. Their product is the time on pasture in a year, which is set
  // against all hours of the year.
  const double hours = divideOrZero(stock.grazingHours, animals);
  const double days = divideOrZero(stock.grazingDays, animals);
  row["TiereWeide"] = animals;
  row["StdWeide"] = hours;
  row["TageWeide"] = days;
  row["NtotWeide_Jahr"] = animals * hours * days * nitrogen.Ntot / hoursOfYear;
  row["NgesWeide_Jahr"] = animals * hours * days * nitrogen.Nges / hoursOfYear;
}

/// The kind of manure says how much of what falls in the stable goes into solid manure.
void setManure(Recordset& row, const clsvmEigenschaft& codes, std::int32_t manure) {
  const double share = codes.GetWert(Codefamilie::Mistanteile, manure);
  row["TiereMitNurMist"] = codes.GetText(Codefamilie::Mistanteile, manure, clsvmEigenschaft::Kurztext);
  row["TiereMitNurMistWert"] = share;
  // Reads what setExcretion(), setYard() and setPasture() have written, so it must run after them.
  // Of 1000 kg, with 50 in the yard and 150 on pasture, a share of 0.5 puts 400 kg into solid
  // manure.
  row["VollmistNges_Jahr"] =
      share * (row.number("Nges_Jahr") - row.number("NgesLaufhof_Jahr") - row.number("NgesWeide_Jahr"));
}

}  // namespace

// The table has its columns from the start, so CloneRS() gives an empty table before the first
// computation.
clsSBTierGFVerzehr::clsSBTierGFVerzehr(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

void clsSBTierGFVerzehr::Berechnen() {
  // Must come before farm() is handed on below, because the texts of the table depend on the
  // language.
  if (language() == 0) Sprache(gSprache);
  // Rows and intake of an earlier run are dropped first, so they can't pass for the result of a
  // run that fails.
  result_ = Recordset(columns);
  intake_.reset();
  trap([&] {
    const clsvmEigenschaft codes(farm());
    const AnimalExcretion excretion(farm());
    const std::map<Line, Stock> lines = stockByLine(farm());
    // A feed balance is kept for the whole category, in however many rows its animals stand.
    std::map<std::int32_t, double> stockOfCategory;
    // Needs a pass of its own, since the first row of a category already asks for the stock of all
    // its rows.
    for (const auto& [line, stock] : lines) stockOfCategory[line.category] += stock.animals.average();

    double intake = 0;
    for (const auto& [line, stock] : lines) {
      const std::int32_t category = line.category;
      // A line that gets no row adds nothing to the intake either.
      if (!beginCategoryRow(result_, farm(), category, stock.animals)) continue;
      const double intakeOfUnit = FutterverzehrProJahr(category);
      const bool pastureCounts = clsvmTierkategorie(farm()).NgesAnfallWeide(line.kind);
      // The intake goes by the average stock, not by the corrected number in the row.
      intake += intakeOfUnit * stock.animals.average();

      result_["NgesAnfallGefluegel"] = pastureCounts ? 1 : 0;
      result_["Futterverzehr"] = intakeOfUnit;
      const Nitrogen nitrogen = setExcretion(result_, excretion, stockOfCategory[category]);
      setYard(result_, stock, nitrogen);
      if (pastureCounts) setPasture(result_, stock, nitrogen);
      setManure(result_, codes, line.manure);
      result_.Update();
    }
    // Set only after the last row, so an error on the way leaves no partial sum.
    intake_ = intake;
  });
}

double clsSBTierGFVerzehr::TSFutterverzehrJahrA1() const {
  // Each call writes the property anew, provided that there is a property bag and a finished
  // computation.
  if (intake_ && gPropertyBag) gPropertyBag->WriteProperty("GFVerz", *intake_);
  return intake_.value_or(0);
}

double clsSBTierGFVerzehr::FutterverzehrProJahr(std::int32_t category) const {
  if (category <= 0) return 0;
  return trap([&] {
    clsSBImportExport feed(farm());
    feed.Elementcode(category);
    // A recorded intake of 0 counts as not recorded, and the norm is used.
    if (const double recorded = feed.TSVerzehrProPlatz(); recorded != 0) return recorded;

    const Record norms = normsOfCategory(farm(), category);
    // Dairy cows without a norm are left uncorrected. The corrections include added amounts, which
    // would otherwise make up an intake out of nothing.
    if (category != Bilanzkategorie::Milchkuh || !norms.has("Futterverzehr"))
      return norms.number("Futterverzehr");
    return computed<clsSBMilchkuh>(farm()).KorrigierterVerzehr(norms.number("Futterverzehr"));
  });
}

}  // namespace vmreport
