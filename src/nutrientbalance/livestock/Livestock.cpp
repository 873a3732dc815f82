#include "nutrientbalance/livestock/Livestock.h"

#include "refdata/Conditions.h"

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

}  // namespace vmreport
