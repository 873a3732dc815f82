#include "refdata/clsvmObjektEigenschaft.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// Group 404 is solid manure. It counts in tonnes, whatever unit its kinds of objects name.
std::string ofObject(const std::string& column) {
  return "SELECT " + column +
         " FROM vmObjektEigenschaften"
         " INNER JOIN vmGEObjekt ON vmObjektEigenschaften.ObjektNr = vmGEObjekt.ObjektNr"
         " WHERE vmGEObjekt.vmGEObjektID = :object AND vmGEObjekt.Betriebsjahr = :year AND " +
         notDeleted("vmGEObjekt");
}
const std::string unit = ofObject("IIf(Objektgruppe = 404, " + literal(Einheit::Tonne) + ", [Einheit 1])");
const std::string solidManure = ofObject("Objektgruppe") + " AND Objektgruppe = 404";

}  // namespace

std::int32_t clsvmObjektEigenschaft::Einheit(const std::string& object) const {
  return lookup<std::int32_t>(unit, {{"object", key(object)}});
}

bool clsvmObjektEigenschaft::IstMist(const std::string& object) const {
  return finds(solidManure, {{"object", key(object)}});
}

}  // namespace vmreport
