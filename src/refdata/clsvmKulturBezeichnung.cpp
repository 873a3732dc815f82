/*
 * Looks up a crop's name in the wanted language among the rows valid in the year; crop 0 gives an
 * empty text without a query.
 */
#include "refdata/clsvmKulturBezeichnung.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string name =
    "SELECT Bezeichnung FROM vmKulturbezeichnung WHERE KulturNr = :crop AND Sprache = :language AND " +
    validInYear("vmKulturbezeichnung");
}

std::string clsvmKulturBezeichnung::Kulturbezeichnung(std::int32_t crop) const {
  return crop == 0 ? "" : lookup<std::string>(name, {{"crop", crop}});
}

}  // namespace vmreport
