/*
 * Answers the unit and the manure question for a farm object by joining its row of the year to the
 * properties of its kind. Both statements use the same test, isSolid, so the unit and the manure
 * answer agree on what solid manure is.
 */
#include "refdata/clsvmObjektEigenschaft.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

enum Objektgruppe : std::int32_t { Mist = 404 };
const std::string isSolid = "Objektgruppe = " + literal(Mist);

// The column may be an expression, as for the unit, and further conditions can follow with AND.
std::string ofObject(const std::string& column) {
  return "SELECT " + column +
         " FROM vmObjektEigenschaften"
         " INNER JOIN vmGEObjekt ON vmObjektEigenschaften.ObjektNr = vmGEObjekt.ObjektNr"
         " WHERE vmGEObjekt.vmGEObjektID = :object AND vmGEObjekt.Betriebsjahr = :year AND " +
         notDeleted("vmGEObjekt");
}
/// Solid manure counts in tonnes, whatever unit its kinds of objects name.
const std::string unit = ofObject("IIf(" + isSolid + ", " + literal(Einheit::Tonne) + ", [Einheit 1])");
const std::string solidManure = ofObject("Objektgruppe") + " AND " + isSolid;

}  // namespace

std::int32_t clsvmObjektEigenschaft::Einheit(const std::string& object) const {
  return lookup<std::int32_t>(unit, {{"object", key(object)}});
}

bool clsvmObjektEigenschaft::IstMist(const std::string& object) const {
  return finds(solidManure, {{"object", key(object)}});
}

}  // namespace vmreport
