#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"

#include "frame/clsPropertyBag.h"
#include "nutrientbalance/livestock/AnimalExcretion.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmTierkategorie.h"

namespace vmreport {

namespace {

/// The animals whose link fits the condition, added up. Those without a kind of manure have the first.
std::string stockWhere(const std::string& condition, const std::string& keeping) {
  const std::string manure = "IIf(stock.TiereMitNurMist IS NULL, 1, stock.TiereMitNurMist)";
  return "SELECT link.Elementcode AS category, stock.Tierkategorie AS kind, " + manure + " AS manure, " +
         keeping +
         " AS keeping, SUM(stock.Plätze) AS places, SUM(stock.Tiere * stock.Tage) AS animalDays,"
         " SUM(stock.Laufhoftiere) AS inYard, SUM(stock.Laufhoftiere * stock.Laufhoftage) AS yardDays,"
         " SUM(stock.Weidetiere) AS grazing, SUM(stock.Weidetiere * stock.Weidestunden) AS grazingHours,"
         " SUM(stock.Weidetiere * stock.Weidetage) AS grazingDays" +
         fromLinkedStock() + " AND " + condition + " GROUP BY link.Elementcode, stock.Tierkategorie, " +
         manure + (keeping == "NULL" ? "" : ", " + keeping) +
         " HAVING SUM(stock.Plätze) > 0 OR SUM(stock.Tiere) > 0";
}

std::string stockByOwn(const std::string& column) {
  return stockWhere("link.Zusatzcode = stock." + column + " AND link.Zusatzcode > 0", "NULL");
}

const std::string byKeeping = stockWhere("link.Zusatzcode = " + keepingOfStock(), "link.Zusatzcode");
const std::string inOrder = " ORDER BY category, kind, manure";
const std::string stockUntil2015 = byKeeping + inOrder;
const std::string stockFrom2016 = byKeeping + " UNION " + stockByOwn("MutterkuhTyp") + " UNION " +
                                  stockByOwn("MastendgewichtMutterkuhkaelber") + inOrder;

/// Kilograms of one unit in a year.
struct Nitrogen {
  double Ntot, Nges;
};

/// Fills in what a unit and all of the row's animals excrete. The cows' corrected figures count as they are
/// printed, with one decimal, except for Ntot; the nitrogen that is returned is not rounded.
Nitrogen setExcretion(Recordset& row, const AnimalExcretion& excretion) {
  const std::int32_t category = row.whole("Unterkategorie");
  const double stock = row.number("Anzahlkorrigiert");
  const auto set = [&](const std::string& name, std::int32_t nutrient) {
    const double exact = excretion.of(nutrient, category, stock).kilograms;
    const bool rounded = category == Bilanzkategorie::Milchkuh && nutrient != Anfall::Ntot;
    const double counted = rounded ? roundHalfEven(exact, 1) : exact;
    row[name + "_Einheit"] = counted;
    row[name + "_Jahr"] = counted * stock;
    return exact;
  };
  const Nitrogen nitrogen{set("Ntot", Anfall::Ntot), set("Nges", Anfall::Nges)};
  set("P2O5", Anfall::P2O5);
  set("K2O", Anfall::K2O);
  set("Mg", Anfall::Mg);
  return nitrogen;
}

/// On a day with access to the yard a tenth of the excretion falls there.
void setYard(Recordset& row, const Recordset& stock, const Nitrogen& nitrogen) {
  const double animals = stock.number("inYard"), days = divideOrZero(stock.number("yardDays"), animals);
  row["TiereLaufhof"] = animals;
  row["TageLaufhof"] = days;
  row["NtotLaufhof_Jahr"] = animals * days * nitrogen.Ntot * 0.1 / daysOfYear;
  row["NgesLaufhof_Jahr"] = animals * days * nitrogen.Nges * 0.1 / daysOfYear;
}

/// On pasture falls the share of the hours spent there.
void setPasture(Recordset& row, const Recordset& stock, const Nitrogen& nitrogen) {
  constexpr double hoursOfYear = daysOfYear * 24;
  const double animals = stock.number("grazing");
  const double hours = divideOrZero(stock.number("grazingHours"), animals);
  const double days = divideOrZero(stock.number("grazingDays"), animals);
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
  row["VollmistNges_Jahr"] =
      share * (row.number("Nges_Jahr") - row.number("NgesLaufhof_Jahr") - row.number("NgesWeide_Jahr"));
}

}  // namespace

Recordset clsSBTierGFVerzehr::emptyResult() {
  return {{"TierkategorieText", Kind::Text, 100},
          {"EinheitText", Kind::Text, 30},
          {"TiereMitNurMist", Kind::Text, 30},
          {"Tierkategorie", Kind::Long},
          {"Unterkategorie", Kind::Long},
          {"NgesAnfallGefluegel", Kind::Long},
          {"AnzahlEinheiten", Kind::Double},
          {"AbzugZuschlag", Kind::Double},
          {"Anzahlkorrigiert", Kind::Double},
          {"Futterverzehr", Kind::Double},
          {"Ntot_Einheit", Kind::Double},
          {"Nges_Einheit", Kind::Double},
          {"P2O5_Einheit", Kind::Double},
          {"K2O_Einheit", Kind::Double},
          {"Mg_Einheit", Kind::Double},
          {"Ntot_Jahr", Kind::Double},
          {"Nges_Jahr", Kind::Double},
          {"P2O5_Jahr", Kind::Double},
          {"K2O_Jahr", Kind::Double},
          {"Mg_Jahr", Kind::Double},
          {"TiereLaufhof", Kind::Single},
          {"TageLaufhof", Kind::Single},
          {"NgesLaufhof_Jahr", Kind::Double},
          {"NtotLaufhof_Jahr", Kind::Double},
          {"TiereWeide", Kind::Single},
          {"StdWeide", Kind::Single},
          {"TageWeide", Kind::Single},
          {"NtotWeide_Jahr", Kind::Double},
          {"NgesWeide_Jahr", Kind::Double},
          {"TiereMitNurMistWert", Kind::Double},
          {"VollmistNges_Jahr", Kind::Double}};
}

void clsSBTierGFVerzehr::Berechnen() {
  if (language() == 0) Sprache(gSprache);
  result_ = emptyResult();
  intake_.reset();
  trap([&] {
    const clsvmEigenschaft codes(farm());
    const AnimalExcretion excretion(farm());
    const auto& statement = year() <= lastYearOfFarmWideSucklerCows ? stockUntil2015 : stockFrom2016;
    double intake = 0;
    for (Recordset& stock : rows(statement, keepingOfFarm(farm()))) {
      const std::int32_t category = stock.whole("category");
      const Value name = nameOfCategory(farm(), category);
      if (name.isMissing()) continue;
      const double animals = averageStock(stock.number("places"), stock.number("animalDays"));
      const double intakeOfUnit = FutterverzehrProJahr(category);
      const bool pastureCounts = clsvmTierkategorie(farm()).NgesAnfallWeide(stock.whole("kind"));
      intake += intakeOfUnit * animals;

      result_.AddNew();
      result_["TierkategorieText"] = name;
      result_["EinheitText"] = codes.GetText(Codefamilie::Einheiten,
                                             normsOfCategory(farm(), category).whole("TierkategorieEinheit"));
      result_["Unterkategorie"] = category;
      result_["NgesAnfallGefluegel"] = pastureCounts ? 1 : 0;
      result_["AnzahlEinheiten"] = stock.number("places");
      result_["AbzugZuschlag"] = stock.number("animalDays") / daysOfYear;
      result_["Anzahlkorrigiert"] = animals;
      result_["Futterverzehr"] = intakeOfUnit;
      const Nitrogen nitrogen = setExcretion(result_, excretion);
      setYard(result_, stock, nitrogen);
      if (pastureCounts) setPasture(result_, stock, nitrogen);
      setManure(result_, codes, stock.whole("manure"));
      result_.Update();
    }
    intake_ = intake;
  });
}

double clsSBTierGFVerzehr::TSFutterverzehrJahrA1() const {
  if (intake_ && gPropertyBag) gPropertyBag->WriteProperty("GFVerz", *intake_);
  return intake_.value_or(0);
}

double clsSBTierGFVerzehr::FutterverzehrProJahr(std::int32_t category) const {
  if (category <= 0) return 0;
  return trap([&] {
    clsSBImportExport feed(farm());
    feed.Elementcode(category);
    if (const double recorded = feed.TSVerzehrProPlatz(); recorded != 0) return recorded;

    const Record norms = normsOfCategory(farm(), category);
    if (category != Bilanzkategorie::Milchkuh || !norms.has("Futterverzehr"))
      return norms.number("Futterverzehr");
    clsSBMilchkuh cows(farm());
    cows.Berechnen();
    return cows.KorrigierterVerzehr(norms.number("Futterverzehr"));
  });
}

}  // namespace vmreport
