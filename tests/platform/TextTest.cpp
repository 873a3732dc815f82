/*
 * Checks text functions on UTF-8: cutting, splitting, reading numbers, ordering, changing case and
 * converting to and from an ANSI code page.
 */
#include "platform/Text.h"

#include <gtest/gtest.h>

namespace vmreport {

TEST(Text, CountsCharactersNotBytes) {
  EXPECT_EQ(textLength("Gülle"), 5u);
  // Positions count from 1, and ü is one character though it takes two bytes. Lengths past the end
  // are cut short.
  EXPECT_EQ(mid("Gülle", 2, 2), "ül");
  EXPECT_EQ(mid("Gülle", 3), "lle");
  EXPECT_EQ(mid("Gülle", 9), "");
  EXPECT_EQ(left("Äcker", 1), "Ä");
  EXPECT_EQ(left("Äcker", 9), "Äcker");
  EXPECT_EQ(right("Heuernté", 2), "té");
  EXPECT_EQ(right("é", 2), "é");
}

TEST(Text, TakesApartAndReplaces) {
  using Parts = std::vector<std::string>;
  // Each separator adds a part, so a trailing one leaves an empty part at the end.
  EXPECT_EQ(split("1;;ü;", ";"), (Parts{"1", "", "ü", ""}));
  EXPECT_EQ(split("", ";"), Parts{""});
  EXPECT_EQ(split("ab", ""), Parts{"ab"});
  // Inserted text is not searched again; otherwise this would never finish.
  EXPECT_EQ(replaceAll("aXbXX", "X", "XY"), "aXYbXYXY");
  EXPECT_EQ(replaceAll("ab", "", "c"), "ab");
  EXPECT_EQ(trim("  a b\t "), "a b\t");
  EXPECT_EQ(trim("  "), "");
}

TEST(Text, BeginsWithANumber) {
  // Blanks are skipped even between digits, so "1 0\t0\n0" is 1000. Reading stops at the first
  // character that doesn't fit, and an exponent without digits is ignored.
  const std::pair<const char*, double> cases[] = {
      {"2020a", 2020}, {" 12.5 kg", 12.5}, {"1 0\t0\n0", 1000}, {"-1.5e2x", -150},
      {"1,5", 1},      {"1e", 1},          {"abc", 0},          {"", 0},
      {"inf", 0}};
  for (const auto& [text, number] : cases) EXPECT_EQ(leadingNumber(text), number) << text;
}

TEST(Text, OrdersAsADictionary) {
  // Each word comes before the next one. The last ones are not UTF-8, which must not upset the order.
  const char* words[] = {"",          "(neu)", "1",    "10",   "2",     "a-b",  "Ahorn",  "ahre", "Ähre",
                         "Ährenfeld", "Alp",   "coté", "côte", "Masse", "maße", "Masset", "Œuf",  "Oz",
                         "Zebra",     "Žito",  "zu",   "\xC3", "\xC3(", "日本", "\xFF"};
  // Comparing every pair in both directions also covers equality with itself. Accents and case
  // only break ties, ß sorts as ss and Œ as oe, and digits go one by one, so 10 precedes 2.
  for (std::size_t i = 0; i < std::size(words); ++i) {
    for (std::size_t j = 0; j < std::size(words); ++j) {
      EXPECT_EQ(compareText(words[i], words[j]), i <=> j) << words[i] << " and " << words[j];
    }
  }
}

TEST(Text, IgnoresCaseBeyondAscii) {
  const std::pair<const char*, const char*> pairs[] = {{"FLÄCHE É Ÿ", "fläche é ÿ"}, {"ŠŽŁŐĞ", "šžłőğ"}};
  for (const auto& [upper, lower] : pairs) {
    EXPECT_EQ(lowerCase(upper), lower);
    EXPECT_TRUE(sameName(upper, lower));
    EXPECT_EQ(compareText(upper, lower), std::weak_ordering::equivalent);
  }
  EXPECT_FALSE(sameName("Fläche", "Flache"));
  // These signs lie as far apart as a capital and its small letter in Latin-1, but are no letters.
  EXPECT_FALSE(sameName("×", "÷"));
  EXPECT_EQ(lowerCase("日 \xC3 😀"), "日 \xC3 😀");
}

TEST(Text, AnsiFilesKeepTheirCharacters) {
  std::string bytes;
  for (int byte = 0; byte < 256; ++byte) bytes += static_cast<char>(byte);
  // All 256 bytes must survive the round trip, even those to which the code page assigns no
  // character.
  EXPECT_EQ(toAnsi(fromAnsi(bytes)), bytes);
  EXPECT_EQ(fromAnsi("\x80 \x85 \xFC \x9C"), "€ … ü œ");
  EXPECT_EQ(toAnsi("Żito – 日"), "?ito \x96 ?");
}

}  // namespace vmreport
