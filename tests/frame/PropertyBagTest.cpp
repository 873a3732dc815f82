/*
 * Checks that clsPropertyBag finds values by name in any case and also lists them by position,
 * counted from 1.
 */
#include <gtest/gtest.h>

#include "frame/clsPropertyBag.h"

namespace vmreport {

TEST(PropertyBag, KeepsPlaceNameAndKindOfItsValues) {
  clsPropertyBag bag;
  EXPECT_EQ(bag.ReadProperty("silent", false), Value(false));
  EXPECT_EQ(bag.ReadProperty("silent"), Value(Omitted));

  bag.WriteProperty("SILENT", true);
  bag.WriteProperty("Beginn", Date{46000});
  // Replaces the value and its kind in place: the count stays 2 and the first spelling, "SILENT",
  // remains.
  bag.WriteProperty("silent", std::int16_t{0});
  EXPECT_EQ(bag.Count(), 2);
  EXPECT_EQ(bag.GetPropertyName(1), "SILENT");
  EXPECT_EQ(bag.GetPropertyValue(1), Value(std::int16_t{0}));
  EXPECT_EQ(bag.ReadProperty("beginn"), Value(Date{46000}));

  // Positions just outside the range give empty results, but a negative one throws.
  for (const int beyond : {0, 3}) {
    EXPECT_EQ(bag.GetPropertyName(beyond), "");
    EXPECT_EQ(bag.GetPropertyValue(beyond), Value());
  }
  EXPECT_THROW(bag.GetPropertyName(-1), Error);

  bag.Clear();
  EXPECT_EQ(bag.Count(), 0);
  EXPECT_EQ(bag.ReadProperty("Beginn", 5), Value(5));
}

}  // namespace vmreport
