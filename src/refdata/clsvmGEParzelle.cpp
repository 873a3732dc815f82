/*
 * Looks up the name or area of one parcel by its key.
 */
#include "refdata/clsvmGEParzelle.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// Both statements differ only in the column, so the filters on the key and on deleted rows stay
// alike.
std::string ofParcel(const std::string& column) {
  return "SELECT " + column + " FROM vmGEParzelle WHERE vmParzelleID = :parcel AND " +
         notDeleted("vmGEParzelle");
}
const std::string name = ofParcel("Bezeichnung");
const std::string area = ofParcel("Fläche");

}  // namespace

std::string clsvmGEParzelle::ParzellenBezeichnung(const std::string& parcel) const {
  return lookup<std::string>(name, {{"parcel", key(parcel)}});
}

double clsvmGEParzelle::ParzellenFlaeche(const std::string& parcel) const {
  return lookup<double>(area, {{"parcel", key(parcel)}});
}

}  // namespace vmreport
