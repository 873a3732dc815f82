#include "refdata/clsvmKulturEigenschaft.h"

namespace vmreport {

float clsvmKulturEigenschaft::Gehalt(std::int32_t family, std::int32_t element, std::int32_t crop) const {
  if (family < 1 || element < 1 || crop < 1) return 0;
  return lookup(
      "SELECT Gehalt FROM vmKulturEigenschaft WHERE KulturNr = ? AND Typ = ? AND Elementcode = ?"
      " AND ? BETWEEN GueltigabJahr AND GueltigbisJahr",
      {crop, family, element, year()}, 0.0F);
}

}  // namespace vmreport
