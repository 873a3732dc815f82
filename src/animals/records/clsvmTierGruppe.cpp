/*
 * Reads a group's archive mark from its movement with the highest Laufnummer and its name from
 * vmTierGruppe; number 0 is answered without a query.
 */
#include "animals/records/clsvmTierGruppe.h"

namespace vmreport {

bool clsvmTierGruppe::IstArchiviert(std::int32_t group) const {
  return group > 0 &&
         lookup<bool>(
             "SELECT Archiviert FROM vmTierBewegung WHERE TierGruppeNr = :group ORDER BY Laufnummer DESC",
             {{"group", group}});
}

std::string clsvmTierGruppe::TierGruppenName(std::int32_t group) const {
  if (group == 0) return {};
  return lookup<std::string>("SELECT TierGruppenText FROM vmTierGruppe WHERE TierGruppeNr = :group",
                             {{"group", group}});
}

}  // namespace vmreport
