#include "refdata/clsvmObjektBezeichnung.h"

namespace vmreport {

std::string clsvmObjektBezeichnung::Bezeichnung(const std::string& object) const {
  return lookup(
      "SELECT vmObjektBezeichnung.Bezeichnung FROM vmObjektBezeichnung"
      " INNER JOIN vmGEObjekt ON vmObjektBezeichnung.ObjektNr = vmGEObjekt.ObjektNr"
      " WHERE vmGEObjekt.vmGEObjektID = ? AND vmGEObjekt.Betriebsjahr = ?"
      " AND (vmGEObjekt.deleted = FALSE OR vmGEObjekt.deleted IS NULL)"
      " AND vmObjektBezeichnung.Sprache = ?"
      " AND ? BETWEEN vmObjektBezeichnung.GueltigAbJahr AND vmObjektBezeichnung.GueltigBisJahr",
      {key(object), year(), language(), year()}, "");
}

}  // namespace vmreport
