#include "refdata/clsvmGEObjekt.h"

namespace vmreport {

std::string clsvmGEObjekt::Bezeichnung(const std::string& object) const {
  return lookup(
      "SELECT Bezeichnung FROM vmGEObjekt WHERE vmGEObjektID = ? AND (? <> 1 OR Betriebsjahr = ?)"
      " AND (deleted = FALSE OR deleted IS NULL)",
      {key(object), timeFrame_, year()}, "");
}

}  // namespace vmreport
