#pragma once

#include <string>
#include <string_view>

#include "platform/Value.h"

namespace vmreport {

/// The parts of a date and time as a calendar shows them.
struct DateParts {
  int year = 1899, month = 12, day = 30, hour = 0, minute = 0, second = 0;
};
DateParts partsOf(Date);

/// A day number as a date. One beyond the years 100 to 9999 is an error.
Date dateFromNumber(double day);

/// A date from its parts; months and days may run over (month 13 is the next January, day 0 the day before).
Date makeDate(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
Date today();
/// Today with the time of day.
Date now();

inline int yearOf(Date date) {
  return partsOf(date).year;
}
inline int monthOf(Date date) {
  return partsOf(date).month;
}
inline int dayOf(Date date) {
  return partsOf(date).day;
}

/// The same day so many months later; the last day of a shorter month where that day does not exist.
Date addMonths(Date, int months);
/// How many boundaries lie between two dates. Weeks begin on Monday.
int daysBetween(Date from, Date to);
int weeksBetween(Date from, Date to);
int monthsBetween(Date from, Date to);
int yearsBetween(Date from, Date to);

/// Day 0 stands for what never happened; a report leaves it empty.
inline Value dateOrNull(Date date) {
  return date == Date() ? Value(Null) : Value(date);
}

/// Reads a date as a Swiss user writes it, day first: "5.3.2026", "05.03.26 14:30". Month 13 is an error.
Date parseDate(std::string_view text);

/// A value by a pattern: "dd.mm.yyyy", "mm\/dd\/yyyy", "hh:nn:ss AM/PM", "0000", "0.00", "#,##0.0" (1'234.5),
/// "+###0.00;-###0.00", "0.0%", or by a name like "Short Date" or "Fixed". Missing values give an empty text;
/// a text that is no date or number stays as it is. A pattern that asks for more, like the name of a month,
/// is an error.
std::string format(const Value&, std::string_view pattern);
/// "Donnerstag, 5. März 2026", "jeudi 5 mars 2026".
std::string longDate(Date, bool inFrench);

}  // namespace vmreport
