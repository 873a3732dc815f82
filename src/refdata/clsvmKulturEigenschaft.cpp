/*
 * Reads one numeric property of a crop, found by crop number, code family and element among the
 * rows valid in the year.
 */
#include "refdata/clsvmKulturEigenschaft.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string content =
    "SELECT Gehalt FROM vmKulturEigenschaft WHERE KulturNr = :crop AND Typ = :family AND Elementcode = :element AND " +
    validInYear("vmKulturEigenschaft");
}

float clsvmKulturEigenschaft::Gehalt(Codefamilie family, std::int32_t element, std::int32_t crop) const {
  // An unset family, element or crop answers 0 without a query.
  if (family <= Codefamilie::Keine || element < 1 || crop < 1) return 0;
  return lookup<float>(content, {{"crop", crop}, {"family", family}, {"element", element}});
}

}  // namespace vmreport
