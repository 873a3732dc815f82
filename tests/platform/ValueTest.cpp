/*
 * Checks how values of different kinds are converted, rounded, printed and compared. Conversions
 * either give a fitting result or throw an Error, and a local helper turns that into its number so
 * that the reason can be compared. Tables pair each input with its expected result, and in the
 * ordering test the position in the array is itself the expectation.
 */
#include "platform/Value.h"

#include <gtest/gtest.h>

#include <limits>

#include "platform/Dates.h"

namespace vmreport {

/// The number of the error that a call ends with; 0 when there is none.
template <class Call>
int errorOf(Call call) {
  try {
    call();
    return 0;
  } catch (const Error& error) {
    EXPECT_STRNE(error.what(), "");
    return error.number();
  }
}

TEST(Value, NumbersRoundHalvesToTheEvenNeighbour) {
  // 2.5 and 3.5 become 2 and 4. Currency{35000} is 3.5 and so gives 4 as well, true counts as -1,
  // and an empty value as 0.
  const struct {
    Value from;
    int to;
  } cases[] = {{2.5, 2},   {3.5, 4},     {-2.5, -2},
               {-0.4, 0},  {"12.5", 12}, {Currency{35000}, 4},
               {true, -1}, {Value(), 0}, {Date{46086.5}, 46086}};
  for (const auto& [from, to] : cases) EXPECT_EQ(toLong(from), to) << toText(from);
  // This is 2.5 ten-thousandths, so the even neighbour is 2.
  EXPECT_EQ(toCurrency(0.00025), Currency{2});
  EXPECT_EQ(toCurrency("1234567.89"), Currency{12345678900});
  EXPECT_EQ(roundHalfEven(0.125, 2), 0.12);
  // Scaling by 20 decimal places would exceed the range of a double, so the value must come back
  // unchanged.
  EXPECT_EQ(roundHalfEven(1e300, 20), 1e300);
}

TEST(Value, TextsAreNumbersOnlyAsAWhole) {
  const std::pair<const char*, double> numbers[] = {{" 12.5 ", 12.5}, {"-3", -3},      {"+.5", 0.5},
                                                    {"5.", 5},        {"1.5e3", 1500}, {"2E-2", 0.02}};
  for (const auto& [text, number] : numbers) EXPECT_EQ(toDouble(text), number) << text;
  // The text must be a number from end to end; only blanks around it are allowed. A number too
  // large for a double, as 1e999, counts as a mismatch too and not as an overflow.
  for (const char* text : {"", " ", "2020a", "1'000", "1 000", "1,5", "+-1", "--1", ".", "-", "inf", "nan",
                           "0x10", "1e999", "5.3.2026"}) {
    EXPECT_EQ(errorOf([&] { toDouble(text); }), Error::TypeMismatch) << text;
    EXPECT_FALSE(isNumeric(text)) << text;
  }
}

TEST(Value, WhatDoesNotFitIsAnError) {
  EXPECT_EQ(errorOf([] { toByte(256); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { toByte(-1); }), Error::Overflow);
  // The range is checked after rounding: 32767.5 becomes 32768 and fails, while 32767.4 below
  // becomes 32767 and fits.
  EXPECT_EQ(errorOf([] { toInteger(32767.5); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { toLong(2147483648.0); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { toLong(std::numeric_limits<double>::quiet_NaN()); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { toSingle(1e39); }), Error::Overflow);
  // Stored as ten-thousandths this would be 1e19, beyond a 64-bit integer.
  EXPECT_EQ(errorOf([] { toCurrency(1e15); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { toDate(1e9); }), Error::Overflow);
  EXPECT_EQ(errorOf([] { divide(1, 0); }), Error::DivisionByZero);
  EXPECT_EQ(errorOf([] { divide(1e300, 1e-300); }), Error::Overflow);
  EXPECT_EQ(toInteger(32767.4), 32767);
  // The half goes to the even neighbour, which is just the smallest value allowed.
  EXPECT_EQ(toLong(-2147483648.5), std::numeric_limits<std::int32_t>::min());

  for (const Kind kind : {Kind::Boolean, Kind::Long, Kind::Double, Kind::Currency, Kind::Date}) {
    EXPECT_EQ(errorOf([&] { convert("2020a", kind); }), Error::TypeMismatch);
    // convert passes Null through, whereas the direct conversions below refuse it.
    EXPECT_TRUE(convert(Null, kind).isNull());
  }
  EXPECT_EQ(errorOf([] { toDouble(Null); }), Error::InvalidUseOfNull);
  EXPECT_EQ(errorOf([] { toText(Null); }), Error::InvalidUseOfNull);
  EXPECT_EQ(errorOf([] { toDate(Null); }), Error::InvalidUseOfNull);
  EXPECT_EQ(errorOf([] { toLong(Omitted); }), Error::TypeMismatch);
}

TEST(Value, PrintsTheShortestTextThatReadsBack) {
  // A double shows at most 15 significant digits and a float 7, which turns 0.1 + 0.2 into 0.3.
  // The smallest Currency has 19 digits, more than a double can hold, so it can't be printed by
  // way of one. A date at midnight omits the time, and a time on day zero omits the date.
  const std::pair<Value, const char*> cases[] = {
      {0.1 + 0.2, "0.3"},
      {0.1f, "0.1"},
      {1234.5678f, "1234.568"},
      {100.0, "100"},
      {-0.0, "0"},
      {1.0 / 3, "0.333333333333333"},
      {1e15, "1E+15"},
      {0.00005, "5E-05"},
      {std::int16_t{-5}, "-5"},
      {Currency{12345000}, "1234.5"},
      {Currency{-5}, "-0.0005"},
      {Currency{-1230000}, "-123"},
      {Currency{std::numeric_limits<std::int64_t>::min()}, "-922337203685477.5808"},
      {true, "True"},
      {makeDate(2026, 3, 5), "05.03.2026"},
      {makeDate(2026, 3, 5, 14, 30), "05.03.2026 14:30:00"},
      {Date{0.75}, "18:00:00"},
      {Value(), ""},
  };
  for (const auto& [value, text] : cases) {
    EXPECT_EQ(toText(value), text);
  }
}

TEST(Value, TruthIsANumberOrAWord) {
  for (const Value& value : {Value("true"), Value("-1"), Value(0.5), Value(true)})
    EXPECT_TRUE(toBoolean(value));
  for (const Value& value : {Value("False"), Value("0"), Value(0), Value()}) EXPECT_FALSE(toBoolean(value));
}

TEST(Value, TheFallbackStandsForWhatIsMissing) {
  // An empty text counts as missing whatever kind is asked for.
  for (const Value& missing : {Value(), Value(Null), Value(Omitted), Value("")}) {
    EXPECT_EQ(valueOr<std::int32_t>(missing, 7), 7);
    EXPECT_EQ(valueOr<std::string>(missing, "-"), "-");
    EXPECT_EQ(valueOr<Date>(missing, Date{1}), Date{1});
  }
  // Zero is a value and not a gap, so the fallback stays unused. A text that can't be converted
  // throws instead of falling back.
  EXPECT_EQ(valueOr<std::int32_t>(0, 7), 0);
  EXPECT_EQ(valueOr<double>(2.5f), 2.5);
  EXPECT_EQ(errorOf([] { valueOr<std::int32_t>("2020a", 7); }), Error::TypeMismatch);
}

TEST(Value, OrdersAcrossKinds) {
  // Each value comes before the next one.
  const Value values[] = {Null,    -5, true, false,  0.5,   Byte{1}, Currency{15000},
                          Date{2}, "", "10", "ahre", "Ähre"};
  for (std::size_t i = 0; i < std::size(values); ++i) {
    for (std::size_t j = 0; j < std::size(values); ++j)
      EXPECT_EQ(compare(values[i], values[j]), i <=> j) << i << ", " << j;
  }
  EXPECT_TRUE(equals(2, 2.0));
  // Null and an empty value compare equal here, though firstValue and others tell them apart.
  EXPECT_TRUE(equals(Null, Value()));
  EXPECT_TRUE(equals("WIESE", "Wiese"));
}

TEST(Value, OnlyDatesAreDates) {
  // A plain number passes as a day number, but an empty text or a thirteenth month does not.
  for (const Value& value : {Value(Date{0}), Value("5.3.2026"), Value(46086)}) EXPECT_TRUE(isDate(value));
  for (const Value& value : {Value(), Value(Null), Value(""), Value("5.13.2026")})
    EXPECT_FALSE(isDate(value));
}

}  // namespace vmreport
