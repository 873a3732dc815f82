#pragma once

#include <cstdint>

#include "platform/Value.h"

namespace vmreport {

/// Revenues, costs and contribution margins of each parcel (FormType 1) or crop (2). They are sorted by
/// parcel name (1), crop name (2), direct costs (3) or the margin after machines and labour (4).
bool FillKostenErtraege(std::int32_t Betriebsjahr, Byte FormType, Byte Sortierung);

}  // namespace vmreport
