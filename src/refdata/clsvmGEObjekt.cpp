#include "refdata/clsvmGEObjekt.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string name =
    "SELECT Bezeichnung FROM vmGEObjekt WHERE vmGEObjektID = ? AND (? <> 1 OR Betriebsjahr = ?) AND " +
    notDeleted("vmGEObjekt");
}

std::string clsvmGEObjekt::Bezeichnung(const std::string& object) const {
  return lookup<std::string>(name, {key(object), timeFrame_, year()});
}

}  // namespace vmreport
