#include "nutrientbalance/livestock/Livestock.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

double manureUnits(double Ntot, double P2O5) {
  constexpr double nitrogenOfUnit = 105, phosphateOfUnit = 35;
  return (Ntot / nitrogenOfUnit + P2O5 / phosphateOfUnit) / (Ntot != 0 && P2O5 != 0 ? 2 : 1);
}

Value nameOfCategory(const Farm& farm, std::int32_t category) {
  static const std::string name =
      "SELECT " + nameOfCode(Codefamilie::Bilanzkategorien, "known.Elementcode") +
      " FROM vmEigenschaft AS known WHERE known.Typ = " + literal(Codefamilie::Bilanzkategorien) +
      " AND known.Elementcode = :category AND " + validInYear("known");
  return farm.firstValue(name, {{"category", category}});
}

Record normsOfCategory(const Farm& farm, std::int32_t category) {
  return Record(
      farm.rows("SELECT * FROM vmTierUnterkategorie906 WHERE Elementcode906 = :category"
                " AND :year BETWEEN GueltigAbJahr906 AND GueltigBisJahr906",
                {{"category", category}}));
}

Value excretionNorm(const Farm& farm, std::int32_t nutrient, std::int32_t category) {
  return farm.firstValue(
      "SELECT Menge FROM vmTierUnterkategorie906Nährstoffanfall WHERE Elementcode906 = :category"
      " AND ElementcodeNährstoffanfall = :nutrient AND :year BETWEEN GueltigAbJahr906 AND GueltigBisJahr906",
      {{"category", category}, {"nutrient", nutrient}});
}

std::string linksOfCategories() {
  // A link that the catalogue repeats for another range of years must not double the animals.
  return "SELECT DISTINCT Bezugselementcode, Zusatzcode, Elementcode FROM vmEigenschaftStruktur"
         " WHERE RecordType = 'UNTERKATEGORIE' AND Typ = " +
         literal(Codefamilie::Bilanzkategorien) + " AND Bezugstyp = " + literal(Codefamilie::Unterkategorien);
}

std::string fromLinkedStock() {
  return " FROM vmGETier AS stock INNER JOIN (" + linksOfCategories() +
         ") AS link ON stock.Unterkategorie = link.Bezugselementcode"
         " WHERE stock.BetriebsJahr = :year AND stock.SollIst = :variant";
}

std::string keepingOfStock() {
  return "IIf(stock.Unterkategorie = 110, :sucklerCows,"
         " IIf(stock.Unterkategorie IN (120, 121), :sucklerCalves,"
         " IIf(stock.Unterkategorie = 240, :horses,"
         " IIf(stock.Unterkategorie IN (390, 391), :lambs,"
         " IIf(stock.Unterkategorie IN (570, 580), stock.TiereMitNurMist,"  // hens go by their manure
         " IIf(stock.Unterkategorie IN (610, 611, 612), :turkeys,"
         " IIf(stock.Unterkategorie IN (640, 641, 650), :rabbits, 0)))))))";
}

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

}  // namespace vmreport
