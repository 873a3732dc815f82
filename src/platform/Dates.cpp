/*
 * Converts between day numbers, whose fraction is the time of day, and the calendar of
 * std::chrono. Calculations go through timeOf() and back through dateOf(), which passes its result
 * to dateFromNumber() for the range check. The sys_ types serve as plain calendar arithmetic here,
 * without a time zone; now() is where local time enters. parseDate() and now() both build their
 * result with makeDate().
 */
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

// Day 1 is therefore 31 December 1899, and day 2 is 1 January 1900.
constexpr sys_days dayZero = 1899y / December / 30;
constexpr double secondsPerDay = 86400;

/// Day numbers before day 0 count backwards, but their fraction still is the time of day: -1.25 is 06:00 on
/// the day before.
sys_seconds timeOf(Date date) {
  // The range check comes first, so the cast to int below can't overflow. Cutting towards zero
  // splits -1.25 into day -1 and 0.25, which is 21600 seconds or 06:00; floor would give day -2.
  const double day = std::trunc(dateFromNumber(date.day).day);
  return dayZero + days(static_cast<int>(day)) +
         seconds(std::lround(std::abs(date.day - day) * secondsPerDay));
}

// The reverse of timeOf(): 06:00 on day -1 becomes -1.25, so the fraction is subtracted before day
// 0 and added from there on.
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
    // from_chars accepts a minus sign, so "14:-30" would otherwise pass as a number.
    if (error != std::errc() || numbers[count] < 0) return 0;
    ++count;
    if (rest == end) return count;
    if (separators.find(*rest) == std::string_view::npos) return 0;
    position = rest;
  }
  // Reached when a separator follows the third number, as in "1.2.2026.". After fewer numbers, a
  // separator at the end fails in from_chars instead, since nothing is left to read.
  return 0;
}

}  // namespace

DateParts partsOf(Date date) {
  const sys_seconds time = timeOf(date);
  const sys_days midnight = floor<days>(time);
  const year_month_day day = midnight;
  const int second = (time - midnight).count();
  return {int(day.year()), int(unsigned(day.month())), int(unsigned(day.day())),
          second / 3600,   second / 60 % 60,           second % 60};
}

Date dateFromNumber(double day) {
  // Written as a negated range so that NaN, for which each comparison is false, is refused too.
  if (!(day > -657435 && day < 2958466)) {
    throw Error(Error::Overflow, "Day " + toText(day) + " is beyond the range of dates");
  }
  return {day};
}

Date makeDate(int year, int month, int day, int hour, int minute, int second) {
  if (year < 0 || year > 9999) {
    throw Error(Error::Overflow, "The year " + std::to_string(year) + " is beyond the range of dates");
  }
  // Months are added to a year and month without a day, then days are counted from the first: 31
  // April becomes 1 May. A year such as 26 is taken literally.
  const year_month first = std::chrono::year(year) / January + months(month - 1);
  return dateOf(sys_days(first / 1) + days(day - 1) + hours(hour) + minutes(minute) + seconds(second));
}

Date now() {
  const std::time_t time = std::time(nullptr);
  std::tm local;
  localtime_r(&time, &local);
  return makeDate(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min,
                  local.tm_sec);
}

Date today() {
  return {std::floor(now().day)};
}

Date addMonths(Date date, int count) {
  const sys_seconds time = timeOf(date);
  const sys_days midnight = floor<days>(time);
  year_month_day day = year_month_day(midnight) + months(count);
  // 31 January 2026 plus one month gives 31 February, which is not ok() and becomes 28 February.
  // The time of day is kept.
  if (!day.ok()) day = day.year() / day.month() / last;
  return dateOf(sys_days(day) + (time - midnight));
}

int daysBetween(Date from, Date to) {
  // Times are dropped first, so 23:59 to 00:01 the next day is one day. The result is negative
  // when "to" is the earlier date.
  return (sys_days(calendarDay(to)) - sys_days(calendarDay(from))).count();
}

int weeksBetween(Date from, Date to) {
  const auto monday = [](Date date) {
    const sys_days day = calendarDay(date);
    // The difference of two weekdays is 0 to 6, so a Sunday goes back six days. Both dates land on
    // Mondays, which makes the division by 7 exact.
    return day - (weekday(day) - Monday);
  };
  return (monday(to) - monday(from)).count() / 7;
}

int monthsBetween(Date from, Date to) {
  const year_month_day begin = calendarDay(from), end = calendarDay(to);
  // Days don't count: 31 January to 1 February is one month.
  return (end.year() / end.month() - begin.year() / begin.month()).count();
}

int yearsBetween(Date from, Date to) {
  return yearOf(to) - yearOf(from);
}

Date parseDate(std::string_view text) {
  const std::vector<std::string> words = split(trim(text), " ");
  std::string date = words[0], clock = words.size() > 1 ? words[1] : "";
  // A colon marks the clock, so the time may also come first or stand alone.
  if (date.find(':') != date.npos) std::swap(date, clock);

  // In the order day, month, year. A time without a date keeps these defaults and falls on day 0.
  std::array<int, 3> day{30, 12, 1899}, time{};
  const bool isReadable = !words[0].empty() && words.size() <= 2 &&
                          (date.empty() || readNumbers(date, "./-", day) == 3) &&
                          (clock.empty() || readNumbers(clock, ":", time) >= 2);
  // 29 becomes 2029 and 30 becomes 1930.
  if (day[2] < 100) day[2] += day[2] < 30 ? 2000 : 1900;
  // makeDate() would let 31.2.2026 run over to 3 March, so the date is checked before it gets
  // there.
  const bool exists = (year(day[2]) / day[1] / day[0]).ok() && time[0] < 24 && time[1] < 60 && time[2] < 60;
  if (!isReadable || !exists) throw Error(Error::TypeMismatch, '"' + std::string(text) + "\" is not a date");
  return makeDate(day[2], day[1], day[0], time[0], time[1], time[2]);
}

std::string longDate(Date date, bool inFrench) {
  constexpr const char* weekdays[2][7] = {
      {"Sonntag, ", "Montag, ", "Dienstag, ", "Mittwoch, ", "Donnerstag, ", "Freitag, ", "Samstag, "},
      {"dimanche ", "lundi ", "mardi ", "mercredi ", "jeudi ", "vendredi ", "samedi "}};
  constexpr const char* months[2][12] = {
      {". Januar ", ". Februar ", ". März ", ". April ", ". Mai ", ". Juni ", ". Juli ", ". August ",
       ". September ", ". Oktober ", ". November ", ". Dezember "},
      {" janvier ", " février ", " mars ", " avril ", " mai ", " juin ", " juillet ", " août ", " septembre ",
       " octobre ", " novembre ", " décembre "}};
  const DateParts parts = partsOf(date);
  // c_encoding() counts from Sunday as 0, which is why the lists of weekdays begin with it.
  return weekdays[inFrench][weekday(calendarDay(date)).c_encoding()] + std::to_string(parts.day) +
         months[inFrench][parts.month - 1] + std::to_string(parts.year);
}

}  // namespace vmreport
