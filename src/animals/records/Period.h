#pragma once

#include "animals/records/Days.h"

namespace vmreport {

/// Whole days, the first and the last included. Where the time of day tells two events apart, see TimeSpan.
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

}  // namespace vmreport
