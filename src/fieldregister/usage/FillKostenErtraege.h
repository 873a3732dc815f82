#pragma once

#include <cstdint>

#include "platform/Value.h"

namespace vmreport {

/// What the costs and revenues are sorted by.
struct Kostenfolge {
  enum : Byte { Parzelle = 1, Kultur = 2, Direktkosten = 3, DeckungsbeitragNachArbeit = 4 };
};

/// Revenues, costs and contribution margins of each parcel or crop (a Form of clsSRKostenErtraege).
bool FillKostenErtraege(std::int32_t Betriebsjahr, Byte FormType, Byte Sortierung);

}  // namespace vmreport
