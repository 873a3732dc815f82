#pragma once

#include <cmath>
#include <initializer_list>
#include <optional>

#include "platform/Dates.h"

namespace vmreport {

// The register counts whole days: the time of day of a movement decides nothing but its order.

inline bool isBefore(Date day, Date other) {
  return daysBetween(day, other) > 0;
}
inline bool isSameDay(Date day, Date other) {
  return daysBetween(day, other) == 0;
}

using OptionalDate = std::optional<Date>;

/// The first day among those that are known.
inline OptionalDate earliest(std::initializer_list<OptionalDate> days) {
  OptionalDate first;
  for (const OptionalDate& day : days) {
    if (day && (!first || isBefore(*day, *first))) first = day;
  }
  return first;
}

/// At the same time of day.
inline Date plusDays(Date date, double days) {
  return {date.day + days};
}

// Due dates are whole days, whatever time of day the event had from which they are counted.

inline Date wholeDay(Date date) {
  return {std::floor(date.day)};
}

inline Date daysAfter(Date date, double days) {
  return {wholeDay(date).day + days};
}

inline Date weeksAfter(Date date, double weeks) {
  return daysAfter(date, 7 * weeks);
}

}  // namespace vmreport
