/*
 * Writes small tables in a text notation and reads them back, to pin down which database a block
 * lands in and how its cells become values. The first test goes through saved files and
 * connections of its own; the others query the fixture's databases directly or look at the error
 * it throws. Each test builds its own fixture, so no rows carry over between them.
 */
#include "host/Databases.h"

#include <gtest/gtest.h>

#include "platform/Recordset.h"
#include "support/FarmFixture.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

TEST(Databases, TablesGoToTheirDatabaseAndReachTheFiles) {
  const FarmFixture made(R"(
    [vmGEParzelle]
    vmParzelleID | BetriebsJahr | Fläche | Hanglagen18-35%
    P1           | 2026         | 2.4    |
    P2           | 2026         | 1.1    | 0.5
    [ReportTexte]
    Textnr | Text1
    204    | Ja#Nein
    [vmRichtpreis]
    Code | Richtpreis
    400  | 2500.50
  )");
  const TempFolder folder;
  made.save(folder.path);

  Connection farm, resource, shared;
  farm.Open(folder.path / "farm.db");
  resource.Open(folder.path / "resource.db");
  shared.Open(folder.path / "shared.db");
  Recordset parcels = Recordset::table(farm, "vmGEParzelle");
  EXPECT_EQ(parcels.RecordCount(), 2);
  // The recordset stands on its first row, P1, whose cell was left blank; blank has to arrive as
  // Null, not as 0 or empty text.
  EXPECT_EQ(parcels["Hanglagen18-35%"].value(), Value(Null));
  EXPECT_EQ(Recordset::table(resource, "ReportTexte")["Text1"].value(), Value("Ja#Nein"));
  // Currency counts ten-thousandths, so 2500.50 is 25005000.
  EXPECT_EQ(Recordset::table(shared, "vmRichtpreis")["Richtpreis"].value(), Value(Currency{25005000}));
}

TEST(Databases, ATableOfTwoDatabasesIsTheFarmsUnlessSaidOtherwise) {
  const FarmFixture made("[vmEigenschaft]\nTyp\n435\n[shared.vmEigenschaft]\nTyp\n955");
  EXPECT_EQ(made.farm->firstValue("SELECT MAX(Typ) FROM vmEigenschaft", {}), Value(435));
  EXPECT_EQ(made.shared->firstValue("SELECT MIN(Typ) FROM vmEigenschaft", {}), Value(955));
  // The last test uses vmTier without a prefix, so it is the prefix that is refused here.
  EXPECT_THROW(FarmFixture("[shared.vmTier]"), Error);
}

TEST(Databases, ItemsOfATextMayHaveARowEach) {
  const FarmFixture made(R"(
    [ReportTexte]
    Textnr | Text1 | Text2
    302.3  | drei  | trois
    302.1  | eins  | un
    303.2  | zwei  |
    [ReportTexte]
    Textnr | Text1
    302.2  | zwei
  )");
  Recordset texts = Recordset::table(*made.resource, "ReportTexte");
  // Three items of 302 and one of 303 make two records; the number behind the point gives an item
  // its place, whatever the order of rows or blocks.
  EXPECT_EQ(texts.RecordCount(), 2);
  EXPECT_EQ(texts["Text1"].value(), Value("eins#zwei#drei"));
  // Item 2 came from a block without a Text2 column, so its place stays empty between the two
  // separators.
  EXPECT_EQ(texts["Text2"].value(), Value("un##trois"));
}

TEST(Databases, ScratchTablesHaveTheSameColumns) {
  const FarmFixture made;
  for (const char* name : scratchTables) {
    EXPECT_EQ(Recordset::table(*made.farm, name).columns().size(), 95u) << name;
  }
}

TEST(Databases, WrongRowsAreRefusedWithTheirPlace) {
  const auto errorOf = [](const char* text) -> std::string {
    try {
      FarmFixture made(text);
    } catch (const Error& error) {
      return error.what();
    }
    return "none";
  };
  EXPECT_EQ(errorOf("[vmTier]\nTierID\nT1\n[vmKuh]"), "test data:4: There is no table \"vmKuh\"");
  EXPECT_EQ(errorOf("[vmVariante]\nVarianteID\n1\nzwei"), "test data:4: \"zwei\" is no whole number");
  EXPECT_TRUE(errorOf("[vmVariante]\nNummer\n1").starts_with("test data:3: There is no column \"Nummer\""));
}

}  // namespace
}  // namespace vmreport
