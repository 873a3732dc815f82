#include "platform/Value.h"

#include <gtest/gtest.h>

namespace vmreport {

TEST(Value, DividingByZeroIsAnErrorAlsoForFractions) {
  EXPECT_EQ(divide(7, 2), 3.5);
  EXPECT_THROW(divide(1.0, 0.0), Error);
}

TEST(Value, RoundsHalvesToTheEvenNeighbour) {
  EXPECT_EQ(roundHalfEven(2.5), 2);
  EXPECT_EQ(roundHalfEven(3.5), 4);
  EXPECT_EQ(roundHalfEven(0.125, 2), 0.12);
}

}  // namespace vmreport
