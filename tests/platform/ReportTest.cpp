/*
 * Checks that a report parameter refuses values of another kind, even the text "2026" for a
 * number, and keeps those already added.
 */
#include "platform/Report.h"

#include <gtest/gtest.h>

namespace vmreport {
namespace {

TEST(ParameterField, TakesValuesOfItsKindOnly) {
  ParameterField year("Betriebsjahr", Kind::Integer);
  year.AddCurrentValue(2026);
  EXPECT_THROW(year.AddCurrentValue("2026"), Error);
  EXPECT_THROW(year.AddCurrentValue(Null), Error);
  EXPECT_EQ(year.CurrentValues(), std::vector<Value>{2026});
}

}  // namespace
}  // namespace vmreport
