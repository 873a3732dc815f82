#include "animals/stock/clsTRAusgaenge.h"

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

std::optional<Date> clsTRAusgaenge::laterMovement(const std::string& animal, Date moved) const {
  clsTREingaenge entries(farm());
  entries.EndDatum(lastDay());
  entries.TierID(animal);
  entries.Ausgangsdatum(moved);
  return entries.ExistiertRueckkehrDatum() ? std::optional(entries.Rueckkehrdatum()) : std::nullopt;
}

}  // namespace vmreport
