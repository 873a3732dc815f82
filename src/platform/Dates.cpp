#include "platform/Dates.h"

#include <array>
#include <charconv>
#include <chrono>
#include <cmath>
#include <ctime>

#include "platform/Text.h"

namespace vmreport {
namespace {

using namespace std::chrono;

constexpr sys_days dayZero = 1899y / December / 30;
constexpr double secondsPerDay = 86400;

/// Day numbers before day 0 count backwards, but their fraction still is the time of day: -1.25 is 06:00 on
/// the day before.
sys_seconds timeOf(Date date) {
  const double day = std::trunc(dateFromNumber(date.day).day);
  return dayZero + days(static_cast<int>(day)) +
         seconds(std::lround(std::abs(date.day - day) * secondsPerDay));
}

Date dateOf(sys_seconds time) {
  const sys_days midnight = floor<days>(time);
  const double day = (midnight - dayZero).count();
  const double fraction = (time - midnight).count() / secondsPerDay;
  return dateFromNumber(day < 0 ? day - fraction : day + fraction);
}

year_month_day calendarDay(Date date) {
  return floor<days>(timeOf(date));
}

/// Reads up to three numbers with one of the separators between them; returns how many there were, 0 when the
/// text is anything else.
int readNumbers(std::string_view text, std::string_view separators, std::array<int, 3>& numbers) {
  const char* position = text.data();
  const char* const end = position + text.size();
  for (int count = 0; count < 3; ++position) {
    const auto [rest, error] = std::from_chars(position, end, numbers[count]);
    if (error != std::errc() || numbers[count] < 0) return 0;
    ++count;
    if (rest == end) return count;
    if (separators.find(*rest) == std::string_view::npos) return 0;
    position = rest;
  }
  return 0;
}

std::string twoDigits(int number) {
  return {static_cast<char>('0' + number / 10), static_cast<char>('0' + number % 10)};
}

}  // namespace

DateParts partsOf(Date date) {
  const sys_seconds time = timeOf(date);
  const sys_days midnight = floor<days>(time);
  const year_month_day day = midnight;
  const hh_mm_ss clock(time - midnight);
  return {static_cast<int>(day.year()),
          static_cast<int>(static_cast<unsigned>(day.month())),
          static_cast<int>(static_cast<unsigned>(day.day())),
          static_cast<int>(clock.hours().count()),
          static_cast<int>(clock.minutes().count()),
          static_cast<int>(clock.seconds().count())};
}

Date dateFromNumber(double day) {
  if (!(day > -657435 && day < 2958466))
    throw Error(Error::Overflow, toText(day) + " is beyond the range of dates");
  return {day};
}

Date makeDate(int year, int month, int day, int hour, int minute, int second) {
  const year_month first = std::chrono::year(year) / January + months(month - 1);
  return dateOf(sys_days(first / 1) + days(day - 1) + hours(hour) + minutes(minute) + seconds(second));
}

Date today() {
  const std::time_t now = std::time(nullptr);
  std::tm local;
  localtime_r(&now, &local);
  return makeDate(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday);
}

Date addMonths(Date date, int count) {
  const sys_seconds time = timeOf(date);
  const sys_days midnight = floor<days>(time);
  year_month_day day = year_month_day(midnight) + months(count);
  if (!day.ok()) day = day.year() / day.month() / last;
  return dateOf(sys_days(day) + (time - midnight));
}

int daysBetween(Date from, Date to) {
  return (sys_days(calendarDay(to)) - sys_days(calendarDay(from))).count();
}

int weeksBetween(Date from, Date to) {
  const auto sunday = [](Date date) {
    const sys_days day = calendarDay(date);
    return day - (weekday(day) - Sunday);
  };
  return (sunday(to) - sunday(from)).count() / 7;
}

int monthsBetween(Date from, Date to) {
  const year_month_day begin = calendarDay(from), end = calendarDay(to);
  return (end.year() / end.month() - begin.year() / begin.month()).count();
}

int yearsBetween(Date from, Date to) {
  return yearOf(to) - yearOf(from);
}

Date parseDate(std::string_view text) {
  const auto refuse = [&] [[noreturn]] {
    throw Error(Error::TypeMismatch, '"' + std::string(text) + "\" is not a date");
  };
  const std::string trimmed = trim(text);
  const std::string_view all = trimmed;
  const std::size_t blank = all.find(' ');
  const bool hasDay = all.find(':') > blank;
  std::array<int, 3> day{30, 12, 1899}, clock{};
  if (hasDay) {
    if (readNumbers(all.substr(0, blank), "./-", day) != 3) refuse();
    if (day[2] < 100) day[2] += day[2] < 30 ? 2000 : 1900;
  }
  if (!hasDay || blank != std::string_view::npos) {
    const std::string_view time = hasDay ? all.substr(blank + 1) : all;
    if (readNumbers(time, ":", clock) < 2) refuse();
  }
  const year_month_day date = year(day[2]) / day[1] / day[0];
  if (!date.ok() || clock[0] > 23 || clock[1] > 59 || clock[2] > 59) refuse();
  return makeDate(day[2], day[1], day[0], clock[0], clock[1], clock[2]);
}

std::string format(const Value& value, std::string_view pattern) {
  if (value.kind() <= Kind::Omitted) return {};
  const DateParts parts = partsOf(toDate(value));
  std::string text;
  for (std::size_t i = 0; i < pattern.size();) {
    const std::size_t length = std::min(pattern.find_first_not_of(pattern[i], i), pattern.size()) - i;
    switch (pattern[i]) {
      case 'd':
        text += twoDigits(parts.day);
        break;
      case 'm':
        text += twoDigits(parts.month);
        break;
      case 'y':
        text += length > 2 ? std::to_string(parts.year) : twoDigits(parts.year % 100);
        break;
      case 'h':
        text += twoDigits(parts.hour);
        break;
      case 'n':
        text += twoDigits(parts.minute);
        break;
      case 's':
        text += twoDigits(parts.second);
        break;
      default:
        text += pattern.substr(i, length);
    }
    i += length;
  }
  return text;
}

}  // namespace vmreport
