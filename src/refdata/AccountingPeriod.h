#pragma once

#include <optional>

#include "frame/Farm.h"
#include "refdata/Record.h"

namespace vmreport {

/// The day, unless it is missing. Day 0 is how a farm record says that it has none.
inline std::optional<Date> givenDay(const Value& day) {
  return isDate(day) && toDate(day) != Date() ? std::optional(toDate(day)) : std::nullopt;
}

/// The days over which the farm year's livestock is accounted for, as PeriodeStart and PeriodeEnd, as far as
/// the farm record names them. An error is left to the caller's trap.
Record accountingPeriod(const Farm& farm);

}  // namespace vmreport
