/*
 * Checks the lists of services and births, the classes of the fertility intervals and the dates
 * that two dialogs propose. The list tests share one small herd: listUpTo2026 sets the period, the
 * test chooses a dam, a sire or a category, and the cloned records are compared with dates worked
 * out by hand.
 */
#include <gtest/gtest.h>

#include "animals/breeding/FertilityClasses.h"
#include "animals/breeding/clsTRBelegungen.h"
#include "animals/breeding/clsTRGeburten.h"
#include "animals/dialogs/frmFruchtbarkeitsbilanz.h"
#include "animals/dialogs/frmTRAktionsplan.h"
#include "frame/clsPropertyBag.h"
#include "support/FarmFixture.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

// The cow and the bull each had two categories. Only the cow's latest has a gestation.
constexpr std::string_view cowAndBull = R"(
[vmTierkategorie]
TierKategorie | Trächtigkeitsdauer
10            |
20            | 285
40            |
[vmTierkategorieRegister Einzeltiererfassung=true]
Tierkategorie
10
20
40
[vmTier]
TierID | Geschlecht | Laktationsnummer
O'Cow  | 2          | 2
Bull   | 1          |
[vmTierBewegung]
TierBewegungID | ID_vmTier | Datum      | Tierkategorie
1              | O'Cow     | 2025-01-01 | 20
2              | O'Cow     | 2024-01-01 | 10
3              | Bull      | 2024-01-01 | 10
4              | Bull      | 2025-01-01 | 40
[vmTierBelegungGeburt ID_Mutter="O'Cow" ID_Vater=Bull]
GeburtID | Datum      | BelegungGeburtCode | Ergebnis
1        | 2025-01-01 | 12                 |
2        | 2025-12-01 | 1                  |
3        | 2026-02-01 | 3                  |
4        | 2026-03-10 | 15                 | 13
)";

// Leaves the selection open. Until the caller sets an animal or categories, the list stays empty.
template <class List>
List listUpTo2026(const FarmFixture& fixture) {
  List list(Farm{.database = fixture.farm});
  list.BeginDatum(makeDate(2025, 1, 1));
  list.EndDatum(makeDate(2026, 12, 31));
  return list;
}

TEST(Breeding, OneAnimalHasEachEventOnceUnderItsLatestCategoryWithTheDamsFigures) {
  const FarmFixture fixture(cowAndBull);
  for (const bool ofSire : {false, true}) {
    SCOPED_TRACE(ofSire ? "sire" : "dam");
    // Generic, because services and births are lists of different classes that share these two
    // setters.
    const auto choose = [&](auto list) {
      ofSire ? list.VaterTierID("Bull") : list.MutterTierID("O'Cow");
      return list;
    };
    const Recordset services = choose(listUpTo2026<clsTRBelegungen>(fixture)).CloneRS();
    ASSERT_EQ(services.RecordCount(), 1);
    EXPECT_EQ(services.whole("TierkategorieNr"), ofSire ? 40 : 20);
    EXPECT_EQ(services.whole("AnzahlBelegungen"), 1);
    EXPECT_EQ(services.date("LetzteLebendeGeburt"), makeDate(2025, 12, 1));
    // The service of 2026-02-01 plus 285 days. The sire's category 40 has no gestation, so in both
    // passes the days must come from the dam's category 20.
    EXPECT_EQ(services.date("Geburtstermin"), makeDate(2026, 11, 13));

    const Recordset births = choose(listUpTo2026<clsTRGeburten>(fixture)).CloneRSEinzeltiere();
    ASSERT_EQ(births.RecordCount(), 1);
    EXPECT_EQ(births.text("ElternTierID"), ofSire ? "Bull" : "O'Cow");
    EXPECT_EQ(births.whole("ElternTierkategorie"), ofSire ? 40 : 20);
    // Her Laktationsnummer 2, the event of 2025-01-01 and the birth of 2025-12-01 make 4, also
    // when the bull is asked for.
    EXPECT_EQ(births.whole("AnzahlGeburten"), 4);  // two before she came, and an abortion
  }
}

TEST(Breeding, WithoutAGestationThereIsNoDueDate) {
  const FarmFixture fixture(cowAndBull);
  auto list = listUpTo2026<clsTRBelegungen>(fixture);
  // Category 10 has no gestation: the service keeps its row, and the due date stays null instead
  // of falling on the day of the service.
  list.SelectedKategorieCodes("10");
  const Recordset services = list.CloneRS();
  ASSERT_EQ(services.RecordCount(), 1);
  EXPECT_FALSE(services.has("Geburtstermin"));
}

TEST(Breeding, WithoutASelectionThereIsNothingToList) {
  const FarmFixture fixture(cowAndBull);
  const ErrorWatch errors;
  EXPECT_TRUE(listUpTo2026<clsTRBelegungen>(fixture).CloneRS().Eof());
  EXPECT_TRUE(listUpTo2026<clsTRGeburten>(fixture).CloneRSEinzeltiere().Eof());
  EXPECT_TRUE(listUpTo2026<clsTRGeburten>(fixture).CloneRSTiergruppen().Eof());
  // An empty list could also be the result of a trapped error, which is ruled out here.
  EXPECT_FALSE(errors.trapped()) << gLastError;
}

TEST(Breeding, TheFertilityClassesEndAtTheirBounds) {
  // The days lie on both sides of the bounds. The rest period changes its class after 39, 70 and
  // 90 days, the service period after 39, 80 and 110, and 0 days is a class of its own in both.
  const struct {
    int days, rest, service;
  } periods[] = {{0, 0, 0},  {39, 1, 1}, {40, 2, 2}, {70, 2, 2},  {71, 3, 2}, {80, 3, 2},
                 {81, 3, 3}, {90, 3, 3}, {91, 4, 3}, {110, 4, 3}, {111, 4, 4}};
  for (const auto& [days, rest, service] : periods) {
    EXPECT_EQ(iVerteilungRastzeitIntervall(days), rest) << days;
    EXPECT_EQ(iVerteilungServiceperiodenIntervall(days), service) << days;
  }
  int month = 0;
  // February to April is season 2, May to July 3, August to October 4, and November to January 1.
  // The macro evaluates its argument once, so month advances by one per turn.
  for (const int season : {1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 1, 1})
    EXPECT_EQ(iVerteilungKalbung(makeDate(2026, ++month, 1)), season);
}

TEST(Breeding, TheDialogsProposeTheComingWeekAndTheLast730Days) {
  const OpenedFarm farm("[ReportTexte]\nTextnr | Text1\n1017 | Nummer#Name");
  // Lets Show confirm the proposed dates without a user.
  gPropertyBag->WriteProperty("silent", true);
  frmTRAktionsplan plan;
  plan.Show();
  ASSERT_TRUE(plan.confirmed());
  EXPECT_EQ(parseDate(plan.sDate1), today());
  EXPECT_EQ(daysBetween(today(), parseDate(plan.sDate2)), 7);

  frmFruchtbarkeitsbilanz balance;
  balance.Show();
  ASSERT_TRUE(balance.confirmed());
  EXPECT_EQ(daysBetween(parseDate(balance.msDate1), today()), 730);
  EXPECT_EQ(parseDate(balance.msDate2), today());
}

}  // namespace
}  // namespace vmreport
