#include "refdata/clsvmKulturBezeichnung.h"

namespace vmreport {

std::string clsvmKulturBezeichnung::Kulturbezeichnung(std::int32_t crop) const {
  if (crop == 0) return {};
  return lookup(
      "SELECT Bezeichnung FROM vmKulturbezeichnung WHERE KulturNr = ? AND Sprache = ?"
      " AND ? BETWEEN GueltigAbJahr AND GueltigBisJahr",
      {crop, language(), year()}, "");
}

}  // namespace vmreport
