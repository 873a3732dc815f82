/*
 * Supplies what is particular to entries: the names of their columns and two searches.
 * ExistiertRueckkehrDatum finds the first entry after an exit and serves the list of exits;
 * laterMovement in turn asks a list of exits whether an animal that came has left again.
 */
#include "animals/stock/clsTREingaenge.h"

#include "animals/records/Journal.h"
#include "animals/stock/clsTRAusgaenge.h"

namespace vmreport {

namespace {

constexpr MovementList::Direction inwards = {.leaves = false,
                                             .kinds = Codefamilie::Eingangsarten,
                                             .kind = "EingangsArt",
                                             .kindCode = "EingangsArtCode",
                                             .heads = "AnzahlEingaenge",
                                             .date = "Eingangsdatum",
                                             .laterDate = "Ausgangsdatum"};

// The start day is included, but on it only entries with a higher running number count. After an
// exit on 5.3. with number 7, an entry that day with number 8 is a return, one with number 6 is
// not.
const std::string firstEntry =
    "SELECT MIN(movement.Datum) FROM vmTierBewegung AS movement WHERE movement.ID_vmTier = :animal"
    " AND movement.Datum BETWEEN :from AND :to AND (movement.Datum > :from OR movement.Laufnummer > :number)"
    " AND movement.AnzEingänge > 0 AND " +
    Journal::isRecordedSingly("movement.Tierkategorie");

}  // namespace

clsTREingaenge::clsTREingaenge(Farm farm) : MovementList(std::move(farm), inwards) {}

bool clsTREingaenge::ExistiertRueckkehrDatum() {
  const TimeSpan span = since(since_);
  const Date found = lookup<Date>(
      firstEntry, {{"animal", key(animal())}, {"from", span.from}, {"to", span.to}, {"number", number_}});
  // An empty Date stands for no entry found, and found_ then keeps its former value.
  if (found != Date()) found_ = found;
  return found != Date();
}

std::optional<Date> clsTREingaenge::laterMovement(const std::string& animal, const Movement& entry) const {
  clsTRAusgaenge exits(farm());
  // The helper list would otherwise end today, so it takes over this period's last day.
  exits.EndDatum(lastDay());
  exits.TierID(animal);
  exits.Eingangsdatum(entry.date);
  return exits.ExistiertAusgangsdatum() ? std::optional(exits.Ausgangsdatum()) : std::nullopt;
}

}  // namespace vmreport
