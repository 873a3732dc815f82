/*
 * Checks how plots and the parts ceded from them are counted, filled up for the paper form and
 * written to dummyReportData.
 */
#include <gtest/gtest.h>

#include "e50/sections/FillE50Grundstuecke.h"
#include "e50/sections/clsE50Grundstuecke.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

constexpr auto plots = R"(
[vmGrundstueck Rechnungsjahr=2026 GesamtFlaeche=4]
ID | Vertragsart
A  | 1
B  | 2
C  | 4
D  | 3
E  | 3
F  | 9

[vmGrundstueckAbtretung DatumVON=2026-01-01 Flaeche=1]
ID_vmGrundstueck
A
A
E
)";

TEST(Plots, AreCountedByTenureAndTheRestOfAnExchangeAsLeased) {
  const OpenedFarm farm(plots);
  clsE50Grundstuecke land(openFarm());
  // Six plots and three cessions make nine rows. The four counts below add up to 8, so at least
  // one row falls under none of them.
  EXPECT_EQ(land.CloneRS().RecordCount(), 9);
  EXPECT_EQ(land.AnzahlGrundstueckeEigentum(), 1);
  EXPECT_EQ(land.AnzahlGrundstueckePacht(), 3);
  EXPECT_EQ(land.AnzahlGrundstueckeVerpachtet(), 3);
  EXPECT_EQ(land.AnzahlGrundstueckeAustausch(), 1);
}

TEST(Plots, FillThePaperFormUpToTenRows) {
  const OpenedFarm farm(plots);
  clsE50Grundstuecke land(openFarm());
  land.PaperVersion(true);
  Recordset rows = land.CloneRS();
  // The nine rows need one more to reach ten.
  ASSERT_EQ(rows.RecordCount(), 10);
  rows.MoveLast();
  EXPECT_EQ(rows.whole("VertragsartCodeIntern"), 5);
  EXPECT_FALSE(rows.has("Vertragsart"));
}

TEST(Plots, OfAnEarlierRequestStayWhenTheYearIsNone) {
  const OpenedFarm farm(plots);
  ASSERT_TRUE(FillE50Grundstücke("2026"));
  // A text that is no year must fail before the old rows are cleared, so the nine of 2026 remain.
  EXPECT_FALSE(FillE50Grundstücke("abc"));
  EXPECT_EQ(openFarm().rows("SELECT * FROM dummyReportData").RecordCount(), 9);
}

}  // namespace
}  // namespace vmreport
