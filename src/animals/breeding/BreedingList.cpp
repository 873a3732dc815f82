/*
 * Builds the SQL that lists of breeding events share: eventsOf() joins event and parent,
 * selectedEvents() narrows a statement to the period and the chosen animals, and movementsOf()
 * reads one animal's categories and groups.
 */
#include "animals/breeding/BreedingList.h"

#include "animals/records/Journal.h"
#include "refdata/Conditions.h"

namespace vmreport {

std::string BreedingList::eventsOf(Parent parent) {
  return std::string("vmTierBelegungGeburt AS event INNER JOIN vmTier AS parent ON parent.TierID = ") +
         (parent == Parent::Dam ? "event.ID_Mutter" : "event.ID_Vater");
}

Recordset BreedingList::selectedEvents(const std::string& statement, const std::string& order) const {
  // Categories win over dams, and dams over sires. A category matches by any movement of the
  // parent, whatever its date.
  const char* selection =
      isByCategory()
          ? "parent.TierID IN (SELECT ID_vmTier FROM vmTierBewegung WHERE Tierkategorie IN :categories)"
      : namesDam() ? "event.ID_Mutter IN :dams"
                   : "event.ID_Vater IN :sires";
  // The conditions are joined on with AND, so the statement must end in one; the ON of eventsOf()
  // will do.
  return rows(statement + " AND " + inPeriod("event.Datum") + " AND " + selection + " ORDER BY " + order,
              {{"from", firstDay()},
               {"to", lastDay()},
               {"categories", listOf(itemsOf(categories()))},
               {"dams", listOf(dams_)},
               {"sires", listOf(sires_)}});
}

Recordset BreedingList::movementsOf(const std::string& animal, const std::string& condition) const {
  return rows(
      "SELECT movement.Tierkategorie, movement.TierGruppeNr FROM vmTierBewegung AS movement"
      " WHERE movement.ID_vmTier = :animal AND " +
          condition + (isByCategory() ? " AND movement.Tierkategorie IN :categories" : "") + " ORDER BY " +
          Journal::latestFirst(),
      {{"animal", key(animal)}, {"categories", listOf(itemsOf(categories()))}});
}

}  // namespace vmreport
