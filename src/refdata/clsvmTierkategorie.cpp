/*
 * Answers questions about an animal category, mostly the intervals of the breeding cycle in which
 * the farm's register takes precedence over the general category table. The interval statements
 * are built once by interval(), and of() runs them, as it does the plain column queries. The breed
 * name takes a further step through clsvmEigenschaft, and the pregnancy check has a default of its
 * own.
 */
#include "refdata/clsvmTierkategorie.h"

#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

/// The interval by the farm's register, or by the category's column where the register leaves it open.
std::string interval(const std::string& column, const std::string& ofCategory,
                     const std::string& isSet = " IS NOT NULL") {
  // If the register holds 50 and the category 60, the result is 50; if the register holds NULL, it
  // is 60. The inner join needs a row in both tables, so a category that isn't in the register
  // gives no row, even where the category table has a value.
  const std::string ofFarm = "vmTierkategorieRegister." + column;
  return "SELECT IIf(" + ofFarm + isSet + ", " + ofFarm + ", vmTierkategorie." + ofCategory +
         ") FROM vmTierkategorieRegister"
         " INNER JOIN vmTierkategorie"
         " ON vmTierkategorieRegister.Tierkategorie = vmTierkategorie.TierKategorie"
         " WHERE vmTierkategorieRegister.Tierkategorie = :category";
}
// For the intervals whose column has the same name in both tables.
std::string interval(const std::string& column) {
  return interval(column, column);
}

const std::string firstService = interval("Erstbelegungsalter");
const std::string rest = interval("Rastzeit");
// Here a register value of 0 also counts as open and gives way to the category's, while for the
// other intervals a 0 in the register stands.
const std::string heatCycle = interval("Brunstzyklus", "Brunstzyklus", " > 0");
const std::string gestation = interval("Trächtigkeitsdauer");
const std::string dryingOff = interval("Trockenstellen");
// The category has no column for these two; its drying-off stands in.
const std::string feedingUp = interval("Anfütterung", "Trockenstellen");
const std::string startPhase = interval("Startphase", "Trockenstellen");

}  // namespace

// The common gate for the queries by category: a number below 1 answers 0 without a query. The
// statement must name its parameter :category.
std::int32_t clsvmTierkategorie::of(std::int32_t category, std::string_view statement) const {
  return category < 1 ? 0 : lookup<std::int32_t>(statement, {{"category", category}});
}

std::int32_t clsvmTierkategorie::Rassentyp(std::int32_t category) const {
  return of(category, "SELECT RassenTyp FROM vmTierkategorie WHERE TierKategorie = :category");
}

std::string clsvmTierkategorie::Rasse(std::int32_t breed, std::int32_t category) const {
  // The category's breed type serves as the code family in which the breed number is looked up, so
  // the same breed number can have another name under another category.
  return clsvmEigenschaft(farm()).GetText(Codefamilie{Rassentyp(category)}, breed);
}

std::string clsvmTierkategorie::Masteinheit(std::int32_t category) const {
  return std::to_string(
      of(category, "SELECT Masteinheit FROM vmTierkategorie WHERE TierKategorie = :category"));
}

std::int16_t clsvmTierkategorie::NgesAnfallWeide(std::int32_t category) const {
  return of(category, "SELECT [Nges-Anfall Weide] FROM vmTierkategorie WHERE TierKategorie = :category");
}

std::int32_t clsvmTierkategorie::Erstbelegungsalter(std::int32_t category) const {
  return of(category, firstService);
}

std::int32_t clsvmTierkategorie::Rastzeit(std::int32_t category) const {
  return of(category, rest);
}

std::int32_t clsvmTierkategorie::Brunstzyklus(std::int32_t category) const {
  return of(category, heatCycle);
}

std::int32_t clsvmTierkategorie::Trächtigkeitsdauer(std::int32_t category) const {
  return of(category, gestation);
}

std::int32_t clsvmTierkategorie::Trockenstellen(std::int32_t category) const {
  return of(category, dryingOff);
}

std::int32_t clsvmTierkategorie::Anfütterung(std::int32_t category) const {
  return of(category, feedingUp);
}

std::int32_t clsvmTierkategorie::Startphase(std::int32_t category) const {
  return of(category, startPhase);
}

// Doesn't use of(), because an unset category must answer the usual 28 days here, not 0, and
// because the statement takes a second parameter.
std::int32_t clsvmTierkategorie::ZeitpunktTraechtigkeitsuntersuchung(std::int32_t category) const {
  constexpr std::int32_t usualDays = 28;
  if (category < 1) return usualDays;
  // The same 28 days replace a NULL in the register, through :usual, so the default is kept in one
  // place.
  return lookup<std::int32_t>(
      "SELECT IIf([Zeitpunkt TU] IS NULL, :usual, [Zeitpunkt TU]) FROM vmTierkategorieRegister"
      " WHERE Tierkategorie = :category",
      {{"category", category}, {"usual", usualDays}});
}

}  // namespace vmreport
