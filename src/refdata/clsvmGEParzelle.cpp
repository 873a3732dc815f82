#include "refdata/clsvmGEParzelle.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

std::string ofParcel(const std::string& column) {
  return "SELECT " + column + " FROM vmGEParzelle WHERE vmParzelleID = ? AND " + notDeleted("vmGEParzelle");
}
const std::string name = ofParcel("Bezeichnung");
const std::string area = ofParcel("Fläche");

}  // namespace

std::string clsvmGEParzelle::ParzellenBezeichnung(const std::string& parcel) const {
  return lookup<std::string>(name, {key(parcel)});
}

double clsvmGEParzelle::ParzellenFlaeche(const std::string& parcel) const {
  return lookup<double>(area, {key(parcel)});
}

}  // namespace vmreport
