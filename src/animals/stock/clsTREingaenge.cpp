#include "animals/stock/clsTREingaenge.h"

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

}  // namespace

clsTREingaenge::clsTREingaenge(Farm farm) : MovementList(std::move(farm), inwards) {}

std::optional<Date> clsTREingaenge::laterMovement(const std::string& animal, Date moved) const {
  clsTRAusgaenge exits(farm());
  exits.EndDatum(lastDay());
  exits.TierID(animal);
  exits.Eingangsdatum(moved);
  return exits.ExistiertAusgangsdatum() ? std::optional(exits.Ausgangsdatum()) : std::nullopt;
}

}  // namespace vmreport
