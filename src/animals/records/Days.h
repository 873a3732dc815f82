#pragma once

#include <cmath>

#include "platform/Value.h"

// Due dates are whole days, whatever time of day the event had from which they are counted.

namespace vmreport {

inline Date wholeDay(Date date) {
  return {std::floor(date.day)};
}

inline Date daysAfter(Date date, double days) {
  return {wholeDay(date).day + days};
}

inline Date weeksAfter(Date date, double weeks) {
  return daysAfter(date, 7 * weeks);
}

/// Day 0 stands for what never happened; a report leaves it empty.
inline Value dateOrNull(Date date) {
  return date == Date() ? Value(Null) : Value(date);
}

}  // namespace vmreport
