/*
 * Checks the arithmetic, reading and writing of dates, and the patterns that format numbers. A
 * date is a count of days from 30.12.1899 with the time of day in the fraction. Most tests walk a
 * table of inputs and expected results, so a new case is one more entry. Dates are built from
 * calendar parts or read from text, then compared as values or as formatted text.
 */
#include "platform/Dates.h"

#include <gtest/gtest.h>

namespace vmreport {

TEST(Dates, DayNumbersAndCalendarAgreeOnBothSidesOfDayZero) {
  // Before day zero the fraction still counts forward within its day: -1.25 is day -1, 29.12.1899,
  // at 06:00. Days 60 and 61 are neighbours across the end of February, as 1900 was no leap year.
  const struct {
    double day;
    const char* text;
  } cases[] = {
      {0, "30.12.1899 00:00:00"},       {1, "31.12.1899 00:00:00"},        {-1.25, "29.12.1899 06:00:00"},
      {-2.5, "28.12.1899 12:00:00"},    {60, "28.02.1900 00:00:00"},       {61, "01.03.1900 00:00:00"},
      {36585, "29.02.2000 00:00:00"},   {46086.75, "05.03.2026 18:00:00"}, {2958465, "31.12.9999 00:00:00"},
      {-657434, "01.01.0100 00:00:00"},
  };
  for (const auto& [day, text] : cases) {
    EXPECT_EQ(format(Date{day}, "dd.mm.yyyy hh:nn:ss"), text);
    EXPECT_EQ(parseDate(text), Date{day});
  }
  // One day past 31.12.9999, the last day in the table.
  EXPECT_THROW(toDate(2958466), Error);
  // A year cut to 16 bits would turn 70000 into 4464 and pass unnoticed.
  EXPECT_THROW(makeDate(70000, 1, 1), Error);
}

TEST(Dates, EverySecondOfADaySurvivesTheFraction) {
  for (const int day : {-1, 46086}) {
    for (int second = 0; second < 86400; ++second) {
      const double fraction = second / 86400.0;
      // Most seconds have no exact binary fraction, so cutting off instead of rounding would lose
      // some of them. On a negative day the time is subtracted, because its size counts away from
      // zero.
      const DateParts parts = partsOf(Date{day < 0 ? day - fraction : day + fraction});
      ASSERT_EQ(parts.hour * 3600 + parts.minute * 60 + parts.second, second);
    }
  }
}

// Parts outside their range carry over: month 13 is the next January, month 0 the December before,
// day 0 the last day of the month before, and hour 24 the next midnight.
TEST(Dates, PartsRunOver) {
  EXPECT_EQ(makeDate(2025, 13, 1), makeDate(2026, 1, 1));
  EXPECT_EQ(makeDate(2026, 3, 0), makeDate(2026, 2, 28));
  EXPECT_EQ(makeDate(2024, 0, 31), makeDate(2023, 12, 31));
  EXPECT_EQ(makeDate(2026, 1, 1, 24), makeDate(2026, 1, 2));
}

// A day that the target month lacks becomes its last day, and the time stays: 31 January 2024 plus
// one month is 29 February.
TEST(Dates, MonthsEndWhereTheShorterMonthEnds) {
  EXPECT_EQ(addMonths(makeDate(2024, 1, 31, 14, 30), 1), makeDate(2024, 2, 29, 14, 30));
  EXPECT_EQ(addMonths(makeDate(2024, 2, 29), 12), makeDate(2025, 2, 28));
  EXPECT_EQ(addMonths(makeDate(2026, 1, 15), -13), makeDate(2024, 12, 15));
}

TEST(Dates, CountsBoundariesNotDurations) {
  // One minute apart, yet day, week, month and year all change between them, so each of the four
  // functions must answer 1.
  const Date lateSunday = makeDate(2023, 12, 31, 23, 59), monday = makeDate(2024, 1, 1);
  for (const auto between : {daysBetween, weeksBetween, monthsBetween, yearsBetween}) {
    EXPECT_EQ(between(lateSunday, monday), 1);
    EXPECT_EQ(between(monday, lateSunday), -1);
    EXPECT_EQ(between(monday, makeDate(2024, 1, 1, 23)), 0);
  }
  // Weeks begin on Monday, so the Sunday six days later still belongs to the same one.
  EXPECT_EQ(weeksBetween(monday, makeDate(2024, 1, 7)), 0);
  // The days are -1 and 1. Rounding -1.5 down to -2 would give 3.
  EXPECT_EQ(daysBetween(Date{-1.5}, Date{1.5}), 2);
}

TEST(Dates, ReadsDayFirst) {
  const Date day = makeDate(2026, 3, 5);
  for (const char* text : {"5.3.2026", "05.03.26", " 5/3/2026 ", "5-3-2026"})
    EXPECT_EQ(parseDate(text), day) << text;
  EXPECT_EQ(parseDate("5.3.26 14:30"), makeDate(2026, 3, 5, 14, 30));
  // A time alone falls on day zero.
  EXPECT_EQ(parseDate("18:00:00"), Date{0.75});
  // Two-digit years are split between centuries: 26 above is 2026, 45 is 1945.
  EXPECT_EQ(yearOf(parseDate("1.1.45")), 1945);
  // Unlike makeDate, reading lets nothing run over: 29.2.2025 is an error, not 1 March. The last
  // entry has a day too large for a 32-bit number.
  for (const char* text :
       {"", " ", "5.13.2026", "29.2.2025", "0.1.2026", "5.3.", "5.3.2026 25:00", "5.3.2026 14", "5.3.2026x",
        "2026", "5..3.2026", "5.3.-2026", "5.3.70000", "99999999999.1.2026"}) {
    EXPECT_THROW(parseDate(text), Error) << text;
  }
}

TEST(Format, Dates) {
  const Date afternoon = makeDate(2026, 3, 5, 14, 7, 9);
  // A plain slash is written as the date separator, a dot, and an escaped one stays a slash. The
  // letters mm mean minutes after hours or before seconds, and months elsewhere. Text that reads
  // as a date is formatted as one, other text passes unchanged.
  const struct {
    Value value;
    const char* pattern;
    const char* text;
  } cases[] = {
      {afternoon, "dd.mm.yy", "05.03.26"},
      {afternoon, "dd\\.mm\\.", "05.03."},
      {afternoon, "dd/mm/yy", "05.03.26"},
      {afternoon, "d.m.yyyy", "5.3.2026"},
      {afternoon, "mm\\/dd\\/yyyy hh:nn:ss AM/PM", "03/05/2026 02:07:09 PM"},
      {makeDate(2026, 3, 5), "hh:nn AM/PM", "12:00 AM"},
      {makeDate(2026, 3, 5, 12), "hh:nn AM/PM", "12:00 PM"},
      {"5.3.2026", "yyyy-mm-dd", "2026-03-05"},
      {"unbekannt", "dd.mm.yy", "unbekannt"},
      {afternoon, "Short Date", "05.03.2026"},
      {afternoon, "short time", "14:07"},
      {afternoon, "DD.MM.YYYY hh:mm", "05.03.2026 14:07"},
      {afternoon, "mm:ss", "07:09"},
      {afternoon, "h \"Uhr am\" d.m.", "14 Uhr am 5.3."},
      {Null, "dd.mm.yy", ""},
      {Value(), "dd.mm.yy", ""},
  };
  for (const auto& [value, pattern, text] : cases) EXPECT_EQ(format(value, pattern), text) << pattern;
  EXPECT_EQ(longDate(afternoon, false), "Donnerstag, 5. März 2026");
  EXPECT_EQ(longDate(afternoon, true), "jeudi 5 mars 2026");
}

TEST(Format, Numbers) {
  // Halves round away from zero, judged by the decimal digits: 0.285 is stored slightly below that
  // value and still gives 0.29. A result of zero loses its minus sign, and # leaves out a digit
  // that is not needed, so 0 with "#,#" is empty. Semicolons part the patterns for positive,
  // negative and zero.
  const struct {
    Value value;
    const char* pattern;
    const char* text;
  } cases[] = {
      {7, "0000", "0007"},
      {123456, "0000", "123456"},
      {"12", "00000000", "00000012"},
      {0.5, "0.00", "0.50"},
      {-0.001, "0.00", "0.00"},
      {0.285, "0.00", "0.29"},
      {2.5, "0", "3"},
      {-2.5, "0", "-3"},
      {1234567.25, "#,##0.0", "1'234'567.3"},
      {999.96, "#,##0.0", "1'000.0"},
      {0.04, "#,##0.0", "0.0"},
      {1234, "#,#", "1'234"},
      {0, "#,#", ""},
      {12.5, "+###0.00", "+12.50"},
      {-12.5, "###0.00", "-12.50"},
      {-12.5, "+###0.00;-###0.00", "-12.50"},
      {0.5, "###.00", ".50"},
      {1e20, "0.0", "100000000000000000000.0"},
      {1234.567, "Fixed", "1234.57"},
      {1234.567, "Standard", "1'234.57"},
      {1234.567, "General Number", "1234.567"},
      {0.285, "Percent", "28.50%"},
      {1234.5, "#,#", "1'235"},
      {2.5, "0.0## ha", "2.5 ha"},
      {0.5, ".00", ".50"},
      {0, "0.0;(0.0);\"none\"", "none"},
      {"n/a", "0.0", "n/a"},
      {"", "0.0", ""},
  };
  for (const auto& [value, pattern, text] : cases) EXPECT_EQ(format(value, pattern), text) << pattern;
}

// A pattern outside the supported set must end in an Error, so that no report prints
// half-interpreted text.
TEST(Format, RefusesWhatItCannotWrite) {
  for (const char* pattern :
       {"Currency", "Medium Date", "Yes/No", "d. mmmm", "ddd", "ww", "y", "0.0E+00", "0,", ">"}) {
    EXPECT_THROW(format(18, pattern), Error) << pattern;
  }
}

}  // namespace vmreport
