/*
 * Supplies the livestock calculations with head counts, category norms and the start of a table
 * row. Headcount adds up stock records, and beginCategoryRow writes such a sum beside the
 * category's name and unit. The norm lookups pick the catalogue row by category and farm year, and
 * report a missing one through their result.
 */
#include "nutrientbalance/livestock/Livestock.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// Missing when the catalogue lacks the category in the year; its number when only a translation is missing.
Value nameOfCategory(const Farm& farm, std::int32_t category) {
  // The category is bound as a parameter, so one static text serves every call.
  static const std::string name =
      "SELECT " + nameOfCode(Codefamilie::Bilanzkategorien, "known.Elementcode") +
      " FROM vmEigenschaft AS known WHERE known.Typ = " + literal(Codefamilie::Bilanzkategorien) +
      " AND known.Elementcode = :category AND " + validInYear("known");
  return farm.firstValue(name, {{"category", category}});
}

}  // namespace

// Animal days are multiplied out for each record before adding: 10 animals for 30 days and 5 for
// 60 make 600 days, which the sums of animals and days could not tell.
Headcount Headcount::of(const Recordset& record) {
  return {record.number("Plätze"), record.number("Tiere"), record.number("Tiere") * record.number("Tage")};
}

Headcount& Headcount::operator+=(const Headcount& more) {
  places += more.places;
  passingAnimals += more.passingAnimals;
  animalDays += more.animalDays;
  return *this;
}

bool beginCategoryRow(Recordset& table, const Farm& farm, std::int32_t category, const Headcount& animals) {
  const Value name = nameOfCategory(farm, category);
  // Checked before AddNew, so that a category without a name leaves no begun row behind.
  if (name.isMissing()) return false;
  const std::int32_t unit = normsOfCategory(farm, category).whole("TierkategorieEinheit");
  table.AddNew();
  table["TierkategorieText"] = name;
  table["EinheitText"] = clsvmEigenschaft(farm).GetText(Codefamilie::Einheiten, unit);
  table["Unterkategorie"] = category;
  table["AnzahlEinheiten"] = animals.places;
  // Days become whole-year animals: 730 animal days are 2. With 5 places the average in the next
  // column is 7.
  table["AbzugZuschlag"] = animals.animalDays / daysOfYear;
  table["Anzahlkorrigiert"] = animals.average();
  return true;
}

// 210 kilograms of Ntot and 35 of P2O5 say 2 and 1 units, so the mean is 1.5. With P2O5 at 0 the
// divisor is 1 and the result stays 2; with both at 0 it is 0.
double manureUnits(double Ntot, double P2O5) {
  constexpr double nitrogenOfUnit = 105, phosphateOfUnit = 35;
  return (Ntot / nitrogenOfUnit + P2O5 / phosphateOfUnit) / (Ntot != 0 && P2O5 != 0 ? 2 : 1);
}

// The first and last year of validity both count.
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
