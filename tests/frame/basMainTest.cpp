/*
 * Checks the free functions of basMain: conversions that tolerate missing values, lists kept as
 * text, date literals for SQL, rounding of money and the trapping of errors. Most are plain calls
 * compared with a result; only the error functions share state, through gLastError and what an
 * ErrorWatch notices.
 */
#include "frame/basMain.h"

#include <gtest/gtest.h>

#include "platform/Dates.h"

namespace vmreport {

using namespace std::string_literals;

TEST(Conversions, TakeMissingValuesForNothing) {
  EXPECT_EQ(NZ("", 0), Value(0));
  // Zero is a value here and is kept, whereas the empty text above counts as missing. IsEmptyValue
  // below is wider and takes 0 and false for empty too.
  EXPECT_EQ(NZ(0, 5), Value(0));
  EXPECT_EQ(NZ(Null, ""), Value(""));
  EXPECT_EQ(NZ(Omitted, 5), Value(5)) << "a property that nobody wrote";
  EXPECT_EQ(FieldValue(Null), Value());
  EXPECT_EQ(StrNZ(Null), "");
  EXPECT_EQ(CLngNZ("2020a"), 0);
  EXPECT_EQ(CLngNZ(2.5), 2);
  EXPECT_EQ(CCurNZ(Null), Currency());

  // The suffix s keeps the zero character inside the string. Text ends there, so only the two
  // blanks count.
  for (const Value& nothing : {Value(), Value(Null), Value(0), Value(false), Value("  \0x"s)})
    EXPECT_TRUE(IsEmptyValue(nothing));
  for (const Value& something : {Value(Date{0}), Value("0"), Value(-0.5)})
    EXPECT_FALSE(IsEmptyValue(something));
  EXPECT_EQ(IfEmpty(" ", 7), Value(7));
  EXPECT_EQ(TrimNull(" a b \0c"s), "a b");
}

TEST(Lists, GiveAndTakeItems) {
  EXPECT_EQ(GetToken(" a ; b ;c ", 2, ";"), "b");
  // Without a separator the items are still divided at ";". They count from 1 and are trimmed.
  EXPECT_EQ(GetToken(" a ; b ;c ", 3, ""), "c");
  EXPECT_EQ(GetToken("a;b;c", 4, ";"), "");
  EXPECT_EQ(GetToken(Null, 1, ";"), "");
  EXPECT_EQ(TokenIndex("2024,2025,2026", "2025", ","), 2);
  EXPECT_EQ(TokenIndex("2024,2025", "202", ","), 0) << "only a whole item counts";
  EXPECT_EQ(AppendToList(AppendToList("", 5, ","), 7, ","), "5,7");
  EXPECT_EQ(AppendQuotedToList(AppendQuotedToList("", "A", ","), "l'Abbaye", ","), "'A','l''Abbaye'");
  // The inserted text is not searched again, or this would never end.
  EXPECT_EQ(ReplaceAll("aXa", "a", "aa"), "aaXaa");
  // With an empty search text, the marker "$&$" is what gets replaced.
  EXPECT_EQ(ReplaceAll("$&$!", "", "x"), "x!");
}

TEST(SqlDate, IsReadAlikeInEveryRegion) {
  const auto literal = [](int hour) { return SqlDate(makeDate(2026, 3, 5, hour, 7, 9)); };
  EXPECT_EQ(literal(14), "#03/05/2026 02:07:09 PM#");
  // On the twelve-hour clock noon is 12 PM and midnight 12 AM; neither is written as hour 0.
  EXPECT_EQ(literal(12), "#03/05/2026 12:07:09 PM#");
  EXPECT_EQ(literal(0), "#03/05/2026 12:07:09 AM#");
  EXPECT_EQ(SqlDate(""), "");
}

TEST(Rounding, TakesHalvesAwayFromZero) {
  struct Case {
    double value, step, rounded;
  };
  // 0.125 is 2.5 steps of 0.05, which become 3 and give 0.15. -0.125 is half a step of 0.25 and
  // goes to a whole one, away from zero.
  for (const auto& [value, step, rounded] :
       {Case{2.5, 1, 3}, {-2.5, 1, -3}, {0.125, 0.05, 0.15}, {-0.125, 0.25, -0.25}})
    EXPECT_EQ(RoundToStep(toCurrency(value), toCurrency(step)), toCurrency(rounded)) << value;
  EXPECT_EQ(RoundCy(toCurrency(1.25), 1), toCurrency(1.3));
  EXPECT_EQ(RoundCy(toCurrency(1.005), 2), toCurrency(1.0)) << "the quotient is just below the half";
  EXPECT_THROW(RoundCy(toCurrency(1), 5), Error) << "money has four decimals";
}

TEST(Errors, AreRememberedAndNoticed) {
  const ErrorWatch before;
  // After an error trap returns the empty value of the function's type, here 0.
  EXPECT_EQ(trap([] { return toLong("abc"); }), 0);
  EXPECT_TRUE(before.trapped());
  EXPECT_NE(gLastError.find("abc"), std::string::npos);
  // A watch notices only what is trapped after it was made, so a new one ignores the error above.
  EXPECT_FALSE(ErrorWatch().trapped());
}

}  // namespace vmreport
