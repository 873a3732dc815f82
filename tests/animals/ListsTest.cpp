/*
 * Checks the lists of single animals and of groups, from the dialogs that propose a period and
 * categories to the rows that a report reads. OpenedFarm provides the open farm and gPropertyBag
 * carries the settings, so a test builds the farm first and sets silent before it shows a dialog.
 * Two list tests fill dummyReportData and join its rows into one string, in which their order
 * counts as well. The last one reads a balance from a cloned recordset.
 */
#include <gtest/gtest.h>

#include "animals/dialogs/frmEinzeltiere.h"
#include "animals/dialogs/frmTiererhebung.h"
#include "animals/dialogs/frmTiergruppen.h"
#include "animals/stock/FillEinzeltiere.h"
#include "animals/stock/clsTREinzeltiere.h"
#include "animals/stock/clsTRTiergruppen.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

// Einzeltiererfassung divides the categories between the two dialogs, and Registercode admits them
// to the proposal. Category 60 is recorded singly but has no Registercode, so neither dialog
// proposes it.
const char* const registered = R"(
  [vmEigenschaft Typ=900 Sprache=1 GueltigAbJahr=2024 GueltigBisJahr=2026]
  Elementcode | Text
  10          | Kühe
  30          | Kälber
  60          | Pferde
  210         | Schweine
  [vmTierkategorieRegister]
  Tierkategorie | Einzeltiererfassung | Registercode
  10            | true                | true
  30            | true                | true
  60            | true                | false
  210           | false               | true
)";

TEST(AnimalListDialogs, ProposeTheirOwnYearAndCategories) {
  const OpenedFarm farm(std::string(registered) + "[ReportTexte]\nTextnr | Text1\n1013 | Alter#Nummer");
  gPropertyBag->WriteProperty("silent", true);
  // With a start in month 7, the year 2024 runs from 1.7.2024 to 30.6.2025. The dialog for groups
  // proposes that year, the one for single animals the year after it.
  gPropertyBag->WriteProperty("Betriebsjahr", 2024);
  gPropertyBag->WriteProperty("BeginnBetriebsjahr", 7);

  frmEinzeltiere animals;
  animals.Show();
  EXPECT_TRUE(animals.confirmed());
  EXPECT_EQ(animals.strResult1 + " " + animals.strResult2, "1.7.2025 30.6.2026");
  EXPECT_EQ(animals.sSelectedKategorieCodes, "10,30");
  EXPECT_EQ(animals.blankLinesPercent(), 20);

  frmTiergruppen groups;
  groups.Show();
  EXPECT_TRUE(groups.confirmed());
  EXPECT_EQ(groups.strResult1 + " " + groups.strResult2, "1.7.2024 30.6.2025");
  EXPECT_EQ(groups.sSelectedKategorieCodes, "210");
}

TEST(AnimalListDialogs, WithoutASortOrderNothingIsConfirmed) {
  // Unlike the farm above, this one has no text 1013 and so no sort order. The silent mode must
  // not confirm the dialog all the same.
  const OpenedFarm farm(registered);
  gPropertyBag->WriteProperty("silent", true);
  frmEinzeltiere dialog;
  dialog.Show();
  EXPECT_FALSE(dialog.confirmed());
}

TEST(AnimalListDialogs, TheCensusIsOnTheSecondOfMayUnlessACodeNamesAnotherDay) {
  const char* const inGerman = "[vmEigenschaft Typ=940 Sprache=1]\nZusatztext\n\"1.2\"";
  // The German row also serves the French speaker, for whom there is no translation. The third
  // farm has no code of type 940 and falls back on 2 May.
  for (const auto& [codes, language, day] : {std::tuple{inGerman, Deutsch, "1.2.2026"},
                                             {inGerman, Francaise, "1.2.2026"},
                                             {registered, Deutsch, "2.5.2026"}}) {
    OpenedFarm farm(codes);
    farm.speak(language);
    gPropertyBag->WriteProperty("silent", true);
    frmTiererhebung dialog;
    dialog.Show();
    EXPECT_EQ(dialog.strResult, day);
  }
}

TEST(CaptureList, BlankLinesFillBlocksOfSeven) {
  // Animals and blank lines together fill whole blocks. 20 animals with 20 percent need 4 blank
  // lines, which makes 24, and filling up to 28 makes it 8. Seven animals with 0 percent still get
  // a block of 7. A negative percentage gives 0, even when its product with the animals leaves 32
  // bits.
  const int cases[][3] = {
      {1, 20, 6},          {5, 20, 2},  {6, 0, 1},    {7, 0, 7},    {10, 10, 4},
      {20, 20, 8},         {25, 12, 3}, {30, 20, 12}, {10, -50, 0}, {10, -2'000'000'000, 0},
      {70'000, 50, 35'007}};
  for (const auto& [animals, percent, blank] : cases)
    EXPECT_EQ(clsTREinzeltiere::BerechnenAnzahlLeere(animals, percent), blank) << animals << ", " << percent;
  // 24 times 2,000,000,000 is beyond 32 bits and must raise an Error rather than wrap round to
  // some number.
  EXPECT_THROW(clsTREinzeltiere::BerechnenAnzahlLeere(24, 2'000'000'000), Error);
}

// Blank lines carry today's date, so this is no baseline. A was sold before the period and B is on the alp,
// wherever they are weighed later. C is last among the cows and first among the calves, where she has one
// line although she changed groups.
TEST(CaptureList, ShowsWhoMayStillBeThere) {
  const OpenedFarm farm(std::string(registered) + R"(
    [vmTier]
    TierID | Tiername | Laktationsnummer
    A      | Alma     |
    B      | Berta    | 2
    C      | Cora     |
    [vmTierBewegung]
    TierBewegungID | ID_vmTier | Tierkategorie | Datum      | AnzEingänge | AnzAusgänge | EingangAusgangArt
    1              | A         | 10            | 2025-06-01 |             | 1           | 1
    2              | B         | 10            | 2025-06-01 |             | 1           | 7
    3              | B         | 10            | 2027-01-01 |             | 1           | 1
    4              | C         | 10            | 2026-06-01 |             | 1           | 9
    5              | C         | 30            | 2026-06-01 | 1           |             | 9
    8              | A         | 10            | 2025-06-03 |             |             | 11
    9              | B         | 10            | 2025-08-01 |             |             | 11
    [vmTierBewegung ID_vmTier=C Tierkategorie=30 Datum=2026-08-01]
    TierBewegungID | Laufnummer | TierGruppeNr | AnzEingänge | AnzAusgänge | EingangAusgangArt
    6              | 1          |              |             | 1           | 10
    7              | 2          | 2            | 1           |             | 11
    [vmTierBelegungGeburt ID_Mutter=B]
    GeburtID | Datum      | BelegungGeburtCode
    1        | 2026-02-01 | 1
    2        | 2026-09-01 | 12
    3        | 2027-02-01 | 1
  )");
  ASSERT_TRUE(FillEinzeltiereErfassung("1.1.2026", "31.12.2026", 3, "10,30", 20)) << gLastError;
  std::string lines;
  for (Recordset& row : openFarm().rows("SELECT * FROM dummyReportData")) {
    // n14 is set on the line of an animal and clear on a blank one, which is written as an
    // underscore. Berta's 3 is her Laktationsnummer 2 plus the calving of February 2026; the one
    // of 2027 lies after the period.
    lines += !row.flag("n14")
                 ? "_"
                 : row.text("s1") + ":" + row.text("s3") + row.text("n3") + (row.flag("n15") ? "* " : " ");
  }
  // The blocks are filled for each category by itself: one calf and six blank lines, two cows and
  // five.
  EXPECT_EQ(lines, "Kälber:Cora0 ______Kühe:Berta3* Kühe:Cora0 _____");
}

TEST(ControlList, AnAnimalHasAHeadInEachOfItsGroupsAndItsBirthsOnce) {
  const OpenedFarm farm(std::string(registered) + R"(
    [vmTier]
    TierID
    A
    [vmTierBewegung ID_vmTier=A Tierkategorie=10]
    TierBewegungID | Laufnummer | TierGruppeNr | Datum      | AnzEingänge | AnzAusgänge | EingangAusgangArt
    1              | 1          | 1            | 2025-06-01 | 1           |             | 2
    2              | 2          | 1            | 2026-08-01 |             | 1           | 10
    3              | 3          | 2            | 2026-08-01 | 1           |             | 11
    [vmTierBelegungGeburt ID_Mutter=A BelegungGeburtCode=1]
    GeburtID | Datum      | Anz_Tot
    1        | 2026-02-01 | 2
  )");
  ASSERT_TRUE(FillEinzeltiereKontrollisten("1.1.2026", "31.12.2026", 1, "10")) << gLastError;
  std::string lines;
  for (Recordset& row : openFarm().rows("SELECT * FROM dummyReportData"))
    lines += "group " + row.text("n9") + (row.flag("n11") ? " head " : " ") + row.text("n7") + ";";
  // The change of group on 1 August gives two rows, both with the head mark n11. The 2 from
  // Anz_Tot stands in the first row alone, so a sum over the rows doesn't count the birth twice.
  EXPECT_EQ(lines, "group 1 head 2;group 2 head ;");
}

TEST(GroupLists, AMissingTranslationOrADoubleCodeChangesNoBalance) {
  // Code 2 is valid twice in 2026, which in a plain join would double the 12 heads, and it has no
  // Italian text, which could drop them. The 3 heads booked without a group must not enter the
  // balance.
  OpenedFarm farm(std::string(registered) + R"(
    [vmEigenschaft Typ=610 Elementcode=2 Sprache=1 Wert=1 GueltigBisJahr=2026]
    GueltigAbJahr
    2020
    2024
    [vmTierGruppe]
    TierGruppeNr
    1
    [vmTierBewegung Tierkategorie=210 Datum=2025-06-01 EingangAusgangArt=2]
    TierBewegungID | TierGruppeNr | AnzEingänge
    1              |              | 3
    2              | 1            | 12
  )");
  for (const eSprache language : {Deutsch, Italiano}) {
    farm.speak(language);
    clsTRTiergruppen groups(openFarm());
    groups.select("1.1.2026", "31.12.2026", "210");
    const Recordset rows = groups.CloneRSTiergruppenErfassungslisten().value();
    ASSERT_EQ(rows.RecordCount(), 1);
    EXPECT_EQ(rows.whole("SaldoAnwesende"), 12);
  }
}

}  // namespace
}  // namespace vmreport
