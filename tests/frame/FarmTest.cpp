/*
 * Checks how a farm opened for a year and a variant binds parameters to its queries. The helper
 * parcels() runs a condition and joins the keys found, in the order of ReihenfolgeNr, so that a
 * test compares one short text.
 */
#include "frame/Farm.h"

#include <gtest/gtest.h>

#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

struct FarmTest : testing::Test {
  std::string parcels(const std::string& condition, Parameters parameters = {}) {
    std::string keys;
    for (const Recordset& row : openFarm(2026, 1).rows(
             "SELECT vmParzelleID FROM vmGEParzelle WHERE " + condition + " ORDER BY ReihenfolgeNr",
             parameters))
      keys += row.text("vmParzelleID") + ' ';
    return keys;
  }

  // The second key contains a quote and a backslash, to show that bound values reach the query
  // unchanged.
  const OpenedFarm opened{R"([vmGEParzelle]
    vmParzelleID | Betriebsjahr | SollIst | ReihenfolgeNr
    A            | 2026         | 1       | 1
    B'\          | 2026         | 2       | 2
    7            | 2025         | 1       | 3)"};
};

TEST_F(FarmTest, BindsItsSettingsUnlessOthersAreGiven) {
  EXPECT_EQ(parcels("Betriebsjahr = :year AND SollIst = :variant"), "A ");
  // Only the year is replaced: the variant is still the 1 given to openFarm, which finds parcel 7.
  EXPECT_EQ(parcels("Betriebsjahr = :year AND SollIst = :variant", {{"year", 2025}}), "7 ");
  EXPECT_THROW(parcels("vmParzelleID = :parcel", {{"parzel", "A"}}), Error);
}

TEST_F(FarmTest, BindsASelectionAsAList) {
  const auto among = [&](const std::string& column, const char* selection) {
    return parcels(column + " IN :chosen", {{"chosen", listOf(itemsOf(selection))}});
  };
  // The doubled quote stands for a single one, and 'a' finds the key "A".
  EXPECT_EQ(among("vmParzelleID", "'a', 'B''\\'"), "A B'\\ ");
  EXPECT_EQ(among("vmParzelleID", "7"), "7 ");
  // Quoted and plain numbers may be mixed for a numeric column; -2 matches no row.
  EXPECT_EQ(among("ReihenfolgeNr", "'3',1,-2"), "A 7 ");
  EXPECT_EQ(among("ReihenfolgeNr", ""), "");
  for (const char* hostile : {"1) OR (1=1", "1,", "1 2", "'A"})
    EXPECT_THROW(itemsOf(hostile), Error) << hostile;
}

}  // namespace
}  // namespace vmreport
