#include "platform/Text.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace vmreport {

TEST(Text, CountsCharactersNotBytes) {
  EXPECT_EQ(textLength("Gülle"), 5u);
  EXPECT_EQ(mid("Gülle", 2, 2), "ül");
  EXPECT_EQ(mid("Gülle", 3), "lle");
  EXPECT_EQ(mid("Gülle", 9), "");
  EXPECT_EQ(left("Äcker", 1), "Ä");
  EXPECT_EQ(left("Äcker", 9), "Äcker");
  EXPECT_EQ(right("Heuernté", 2), "té");
  EXPECT_EQ(right("é", 2), "é");
}

TEST(Text, OrdersAsADictionary) {
  // Each word comes before the next one.
  const std::vector<std::string> words = {"",       "(neu)",     "1",   "10",    "2",    "Ahorn", "ahre",
                                          "Ähre",   "Ährenfeld", "Alp", "coté",  "côte", "Masse", "maße",
                                          "Masset", "Œuf",       "Oz",  "zebra", "Žito"};
  for (std::size_t i = 0; i < words.size(); ++i) {
    for (std::size_t j = 0; j < words.size(); ++j) {
      EXPECT_EQ(compareText(words[i], words[j]), i <=> j) << words[i] << " and " << words[j];
    }
  }
  EXPECT_EQ(compareText("ÄHRE", "ähre"), std::weak_ordering::equivalent);
}

}  // namespace vmreport
