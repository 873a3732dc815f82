/*
 * Runs statements on a farm's database with its year, variant and language as parameters. The
 * three query methods go through db(), which throws when there is no database, and through
 * settings(). openFarm builds a farm from the host's globals.
 */
#include "frame/Farm.h"

namespace vmreport {

Connection& Farm::db() const {
  if (!database) throw Error(Error::ObjectNotSet, "No database was given");
  return *database;
}

Recordset Farm::rows(std::string_view statement, Parameters parameters) const {
  return Recordset(db(), statement, parameters.over(settings()));
}

Value Farm::firstValue(std::string_view statement, Parameters parameters) const {
  return db().firstValue(statement, parameters.over(settings()));
}

bool Farm::exists(std::string_view statement, Parameters parameters) const {
  return db().exists(statement, parameters.over(settings()));
}

std::array<Parameter, 3> Farm::settings() const {
  return {{{"year", year}, {"variant", variant}, {"language", language}}};
}

Farm openFarm(std::int16_t year, Byte variant) {
  return {gVelmoraDB, year, variant, gSprache};
}

Farm openFarm(const std::string& year, Byte variant) {
  return openFarm(toInteger(year), variant);
}

Farm inYear(Farm farm, int year) {
  // The farm was taken by value, so the caller's own keeps its year.
  farm.year = toInteger(year);
  return farm;
}

}  // namespace vmreport
