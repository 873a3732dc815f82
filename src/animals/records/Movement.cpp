/*
 * Names the journal's columns, reads a row of them into a Movement and sorts movements by
 * direction and kind. A column that of() reads must also be in columns(), under the same name.
 */
#include "animals/records/Movement.h"

namespace vmreport {

std::string Movement::columns() {
  return "movement.Datum, movement.Laufnummer, movement.Tierkategorie, movement.TierGruppeNr,"
         " movement.AnzEingänge, movement.AnzAusgänge, movement.Inventar, movement.Saldo,"
         " movement.EingangAusgangArt, movement.Ausganggrund, movement.Gewicht, movement.[LG-SG-Code],"
         " movement.Wert, movement.Archiviert";
}

Movement Movement::of(const Recordset& row) {
  return {.date = row.date("Datum"),
          .runningNumber = row.whole("Laufnummer"),
          .category = row.whole("Tierkategorie"),
          .group = row.whole("TierGruppeNr"),
          .entries = row.whole("AnzEingänge"),
          .exits = row.whole("AnzAusgänge"),
          .counted = row.whole("Inventar"),
          .balance = row.whole("Saldo"),
          .kind = row.whole("EingangAusgangArt"),
          .reason = row.whole("Ausganggrund"),
          .weight = row.number("Gewicht"),
          .value = row.number("Wert"),
          .archived = row.flag("Archiviert")};
}

bool Movement::isClosingExit() const {
  using A = Ausgangsart;
  // Changes of category or group and rebookings count here, unlike in Journal::isFinalExit,
  // although the animals may stay on the farm.
  return isExit() && isAmong(kind, {A::Verkauf, A::Schlachtung, A::Eigenbedarf, A::InterneLieferung,
                                    A::Notschlachtung, A::Umgestanden, A::Kategoriewechsel, A::Gruppenwechsel,
                                    A::UebrigerAbgang, A::Umbuchung});
}

bool Movement::isBoarding() const {
  using A = Ausgangsart;
  // The direction decides what a number means: 7 as an exit is a departure for the summer and
  // counts, while 7 as an entry is an own animal back from boarding and doesn't.
  return (isExit() &&
          isAmong(kind, {A::Soemmerung, A::Pension, A::EndeFremdeSoemmerung, A::EndeFremdePension})) ||
         (isEntry() && isTakenIn(kind));
}

}  // namespace vmreport
