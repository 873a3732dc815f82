/*
 * Looks up an object's name by its key, within the farm year unless ZeitRahmen was given another
 * value.
 */
#include "refdata/clsvmGEObjekt.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string name =
    "SELECT Bezeichnung FROM vmGEObjekt WHERE vmGEObjektID = :object AND (:anyYear OR Betriebsjahr = :year) AND " +
    notDeleted("vmGEObjekt");
}

std::string clsvmGEObjekt::Bezeichnung(const std::string& object) const {
  return lookup<std::string>(name, {{"object", key(object)}, {"anyYear", timeFrame_ != ImBetriebsjahr}});
}

}  // namespace vmreport
