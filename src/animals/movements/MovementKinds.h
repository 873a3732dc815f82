#pragma once

#include "animals/records/AnimalCodes.h"

namespace vmreport::movements {

// How the calculation sorts the kinds of movement.

/// A segment that continues a movement has this and the movement's kind as its own.
inline constexpr std::int32_t firstContinuedKind = 9000;
/// The kind of a movement has up to three digits.
inline constexpr std::int32_t kindsOfMovement = 1000;

// Neutral movements change where animals are or how they are booked, but not what the farm owns.

inline bool isNeutralEntry(std::int32_t entry) {
  return isTakenIn(entry) || entry >= firstContinuedKind ||
         isAmong(entry, {Eingangsart::AusSoemmerung, Eingangsart::AusPension, Eingangsart::Kategoriewechsel,
                         Eingangsart::Gruppenwechsel, Eingangsart::Korrektur});
}

inline bool isNeutralExit(std::int32_t exit) {
  return exit >= firstContinuedKind ||
         isAmong(exit, {Ausgangsart::Soemmerung, Ausgangsart::Pension, Ausgangsart::Kategoriewechsel,
                        Ausgangsart::Gruppenwechsel, Ausgangsart::Waegung, Ausgangsart::EndeFremdeSoemmerung,
                        Ausgangsart::EndeFremdePension, Ausgangsart::Korrektur});
}

}  // namespace vmreport::movements
