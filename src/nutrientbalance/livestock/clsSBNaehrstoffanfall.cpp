/*
 * Adds up the livestock table into totals for the farm and works out the excretion of one unit of
 * a category. The totals come from Berechnen(), which reads the rows of clsSBTierGFVerzehr, while
 * the methods for one unit look up their figures anew and leave the totals alone.
 * GetNaehrstoffanfall() and KNaehrstoffKorrektur() also set potassiumReduced_, so the flag speaks
 * of the latest call that found a factor or reset it.
 */
#include "nutrientbalance/livestock/clsSBNaehrstoffanfall.h"

#include "nutrientbalance/livestock/AnimalExcretion.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "nutrientbalance/livestock/clsSBLineareKorrektur.h"
#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"

namespace vmreport {

void clsSBNaehrstoffanfall::Berechnen() {
  Berechnen(computed<clsSBTierGFVerzehr>(farm()));
}

void clsSBNaehrstoffanfall::Berechnen(const clsSBTierGFVerzehr& table) {
  // Starts from zero, so a repeated call replaces the totals instead of adding to them.
  Totals sum;
  for (Recordset& row : table.CloneRS()) {
    sum.nutrients += clsSBTierGFVerzehr::yearlyExcretion.read(row);
    sum.Ntot += row.number("Ntot_Jahr");
    sum.NtotYard += row.number("NtotLaufhof_Jahr");
    sum.NgesYard += row.number("NgesLaufhof_Jahr");
    sum.NtotPasture += row.number("NtotWeide_Jahr");
    sum.NgesPasture += row.number("NgesWeide_Jahr");
    sum.NgesSolid += row.number("VollmistNges_Jahr");
  }
  totals_ = sum;
}

double clsSBNaehrstoffanfall::DGVEnachNaehrstoffen() const {
  return manureUnits(NtotJahrA1(), P2O5JahrA1());
}

double clsSBNaehrstoffanfall::GetNaehrstoffanfallStandard(std::int32_t nutrient,
                                                          std::int32_t category) const {
  return lookup<double>(
      "SELECT SUM(Menge) FROM vmTierUnterkategorie906Nährstoffanfall WHERE Elementcode906 = :category"
      " AND ElementcodeNährstoffanfall = :nutrient AND :year BETWEEN GueltigAbJahr906 AND GueltigBisJahr906",
      {{"category", category}, {"nutrient", nutrient}});
}

double clsSBNaehrstoffanfall::GetNaehrstoffanfall(std::int32_t nutrient, std::int32_t category,
                                                  double stock) {
  const auto amount = trap([&] { return AnimalExcretion(farm()).of(nutrient, category, stock); });
  // Without a potassium factor in the result the flag keeps its earlier value.
  if (amount.potassiumFactor) potassiumReduced_ = *amount.potassiumFactor < 1;
  return amount.kilograms;
}

// A feed balance goes before the linear correction. If the norm is 10 kg and the balance gives 9
// kg, the factor is 0.9.
double clsSBNaehrstoffanfall::Futterfaktor(std::int32_t nutrient, std::int32_t category, double stock) {
  clsSBImportExport balance(farm());
  balance.Elementcode(category);
  balance.Naehrstoffanfallcode(nutrient);
  balance.Anzahlkorrigiert(stock);
  const double standard = GetNaehrstoffanfallStandard(nutrient, category);
  if (const auto excretion = balance.excretion(standard)) {
    // A balance for all animals has to be shared among them, which is impossible with a stock of
    // 0.
    if (balance.ownBalance() && stock == 0)
      throw Error(Error::DivisionByZero,
                  "The feed balance is that of all animals, and their number is missing");
    return divide(*excretion, standard);
  }
  if (clsSBLineareKorrektur(farm()).LineareKorrekturTierkategorie(category))
    return divide(GetNaehrstoffanfall(nutrient, category, 0), standard);
  return 1;
}

double clsSBNaehrstoffanfall::KNaehrstoffKorrektur(std::int32_t category) {
  const auto factor = trap([&] { return AnimalExcretion(farm()).potassiumFactor(category); });
  // A missing factor counts as not reduced here, although the method returns 0 for it.
  potassiumReduced_ = factor.value_or(1) < 1;
  return factor.value_or(0);
}

}  // namespace vmreport
