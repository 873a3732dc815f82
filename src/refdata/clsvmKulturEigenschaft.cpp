#include "refdata/clsvmKulturEigenschaft.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string content =
    "SELECT Gehalt FROM vmKulturEigenschaft WHERE KulturNr = ? AND Typ = ? AND Elementcode = ? AND " +
    validInYear("vmKulturEigenschaft");
}

float clsvmKulturEigenschaft::Gehalt(std::int32_t family, std::int32_t element, std::int32_t crop) const {
  if (family < 1 || element < 1 || crop < 1) return 0;
  return lookup<float>(content, {crop, family, element, year()});
}

}  // namespace vmreport
