#pragma once

#include <algorithm>
#include <cstdint>

#include "platform/Dates.h"

// The classes by which the fertility balance sorts matings, counted from 1. Class 0 holds those to which the
// question does not apply, and is not printed.

namespace vmreport {

/// Below 40 days, up to 70, up to 90, more.
inline std::int16_t iVerteilungRastzeitIntervall(std::int32_t days) {
  return days == 0 ? 0 : days < 40 ? 1 : days <= 70 ? 2 : days <= 90 ? 3 : 4;
}

/// Below 40 days, up to 80, up to 110, more.
inline std::int16_t iVerteilungServiceperiodenIntervall(std::int32_t days) {
  return days == 0 ? 0 : days < 40 ? 1 : days <= 80 ? 2 : days <= 110 ? 3 : 4;
}

/// Heifers, cows in their first lactation, older cows.
inline std::int16_t iVerteilungTierkategorie(std::int32_t lactations) {
  return std::clamp(lactations, -1, 2) + 1;
}

/// Four seasons of three months, the first from November to January.
inline std::int16_t iVerteilungKalbung(Date calving) {
  if (calving == Date()) return 0;
  const int monthsSinceNovember = (monthOf(calving) + 1) % 12;
  return monthsSinceNovember / 3 + 1;
}

}  // namespace vmreport
