#include "refdata/clsvmGEParzelle.h"

namespace vmreport {

std::string clsvmGEParzelle::ParzellenBezeichnung(const std::string& parcel) const {
  return lookup(
      "SELECT Bezeichnung FROM vmGEParzelle WHERE vmParzelleID = ? AND (deleted = FALSE OR deleted IS NULL)",
      {key(parcel)}, "");
}

double clsvmGEParzelle::ParzellenFlaeche(const std::string& parcel) const {
  return lookup(
      "SELECT Fläche FROM vmGEParzelle WHERE vmParzelleID = ? AND (deleted = FALSE OR deleted IS NULL)",
      {key(parcel)}, 0.0);
}

}  // namespace vmreport
