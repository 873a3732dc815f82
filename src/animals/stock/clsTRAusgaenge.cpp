/*
 * Supplies what is particular to exits: the names of their columns and the search for an animal's
 * return. For the return it sets up a list of entries and asks that one, which searches the
 * journal itself and never calls back into laterMovement.
 */
#include "animals/stock/clsTRAusgaenge.h"

#include "animals/records/Journal.h"
#include "animals/stock/clsTREingaenge.h"

namespace vmreport {

namespace {

constexpr MovementList::Direction outwards = {.leaves = true,
                                              .kinds = Codefamilie::Ausgangsarten,
                                              .kind = "AusgangArt",
                                              .kindCode = "AusgangArtCode",
                                              .heads = "AnzahlAusgaenge",
                                              .date = "Ausgangsdatum",
                                              .laterDate = "Rueckkehrdatum"};

}  // namespace

clsTRAusgaenge::clsTRAusgaenge(Farm farm) : MovementList(std::move(farm), outwards) {}

bool clsTRAusgaenge::ExistiertAusgangsdatum() {
  const auto last = trap([&] { return Journal(farm()).latestChangeOfAnimal(animal(), since(since_)); });
  // Only the latest change counts. An animal that left on 5.3. and came back on 10.3. yields
  // false, and found_ keeps its former value.
  if (!last || !last->isExit()) return false;
  found_ = last->date;
  return true;
}

std::optional<Date> clsTRAusgaenge::laterMovement(const std::string& animal, const Movement& exit) const {
  clsTREingaenge entries(farm());
  entries.EndDatum(lastDay());
  entries.TierID(animal);
  entries.Ausgangsdatum(exit.date);
  // The date alone would not tell whether an entry of the same day came before or after this exit,
  // so the running number goes along.
  entries.Laufnummer(exit.runningNumber);
  return entries.ExistiertRueckkehrDatum() ? std::optional(entries.Rueckkehrdatum()) : std::nullopt;
}

}  // namespace vmreport
