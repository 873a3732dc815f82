#include "refdata/clsvmObjektBezeichnung.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string nameOfKind =
    "SELECT kind.Bezeichnung FROM vmObjektBezeichnung AS kind"
    " INNER JOIN vmGEObjekt AS object ON kind.ObjektNr = object.ObjektNr"
    " WHERE object.vmGEObjektID = ? AND object.Betriebsjahr = ? AND kind.Sprache = ? AND " +
    validInYear("kind") + " AND " + notDeleted("object");
}

std::string clsvmObjektBezeichnung::Bezeichnung(const std::string& object) const {
  return lookup<std::string>(nameOfKind, {key(object), year(), language(), year()});
}

}  // namespace vmreport
