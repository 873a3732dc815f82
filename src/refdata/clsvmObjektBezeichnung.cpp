/*
 * Finds the name of an object's kind in two steps joined in one statement: the farm's object row
 * of the year gives the ObjektNr, which leads to the name in the wanted language.
 */
#include "refdata/clsvmObjektBezeichnung.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string nameOfKind =
    "SELECT kind.Bezeichnung FROM vmObjektBezeichnung AS kind"
    " INNER JOIN vmGEObjekt AS object ON kind.ObjektNr = object.ObjektNr"
    " WHERE object.vmGEObjektID = :object AND object.Betriebsjahr = :year AND kind.Sprache = :language AND " +
    validInYear("kind") + " AND " + notDeleted("object");
}

std::string clsvmObjektBezeichnung::Bezeichnung(const std::string& object) const {
  return lookup<std::string>(nameOfKind, {{"object", key(object)}});
}

}  // namespace vmreport
