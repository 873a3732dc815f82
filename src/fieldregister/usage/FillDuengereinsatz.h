#pragma once

#include "platform/Value.h"

namespace vmreport {

/// What the uses are sorted by first.
struct Einsatzfolge {
  enum : std::int32_t { Datum = 1, Kultur = 2, Parzelle = 3 };
};

/// Each use of a fertiliser in a farm year or a period.
bool FillDuengereinsatz(Date BeginDate, Date EndDate, std::int32_t OptionParzelleKulturDatum,
                        std::int32_t GewaehltesBetriebsjahr, Byte JahrOderVonBis,
                        std::int32_t HofduengerAnzeigen);

}  // namespace vmreport
