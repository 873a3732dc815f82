#pragma once

#include <cmath>

#include "platform/Value.h"

namespace vmreport {

/// A stretch of time with both ends included, for "Datum BETWEEN :from AND :to". A date without a time of
/// day stands for its whole day; one with a time, as it comes from a record, for that moment. So upTo() and
/// after() never share an event and never lose one.
struct TimeSpan {
  Date from{-1e6};
  Date to{1e7};

  static TimeSpan between(Date first, Date last) { return {first, endOf(last)}; }
  static TimeSpan before(Date date) { return {.to = {date.day - tick}}; }
  static TimeSpan upTo(Date date) { return {.to = endOf(date)}; }
  static TimeSpan since(Date date) { return {.from = date}; }
  static TimeSpan after(Date date) { return {.from = {endOf(date).day + tick / 2}}; }

  bool holds(Date date) const { return from <= date && date <= to; }

 private:
  static constexpr double tick = 1e-8;  // of a day: far less than the second by which dates can differ
  static Date endOf(Date date) { return date.day == std::floor(date.day) ? Date{date.day + 1 - tick} : date; }
};

}  // namespace vmreport
