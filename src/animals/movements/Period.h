#pragma once

#include <initializer_list>
#include <optional>

#include "platform/Dates.h"

namespace vmreport::movements {

// The register counts whole days: the time of day of a movement decides nothing but its order.

inline bool isBefore(Date day, Date other) {
  return daysBetween(day, other) > 0;
}
inline bool isSameDay(Date day, Date other) {
  return daysBetween(day, other) == 0;
}
inline Date daysAfter(Date day, double days) {
  return Date{day.day + days};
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

/// The days of a calculation, the first and the last included.
struct Period {
  Date first, last;

  int days() const { return daysBetween(first, last) + 1; }
  bool startsAfter(Date day) const { return isBefore(day, first); }
  bool endsBefore(Date day) const { return isBefore(last, day); }

  /// The day on which a segment ends: that of the next event, but no segment crosses a bound of the period.
  Date GetStichdatum(Date start, OptionalDate nextEvent) const {
    const Date end = *earliest({last, nextEvent});
    return startsAfter(start) && isBefore(first, end) ? first : end;
  }
};

}  // namespace vmreport::movements
