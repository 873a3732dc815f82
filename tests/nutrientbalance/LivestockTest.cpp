/*
 * Tests the livestock side of the balance: what cows eat, what animals excrete and how feed data
 * change the norms. The cases build a small farm in memory, vary one input and compare the outcome
 * with values worked out by hand. Animals are first assigned to a category and counted; the norm
 * of that category is then corrected by the feed's contents or by a recorded feed balance, down to
 * a lowest permitted value. Objects keep the nutrient, category or scenario set on them, so the
 * order of calls matters in several tests.
 */
#include <gtest/gtest.h>

#include "nutrientbalance/livestock/Livestock.h"
#include "nutrientbalance/livestock/clsSBImportExport.h"
#include "nutrientbalance/livestock/clsSBLineareKorrektur.h"
#include "nutrientbalance/livestock/clsSBMilchkuh.h"
#include "nutrientbalance/livestock/clsSBNaehrstoffanfall.h"
#include "nutrientbalance/livestock/clsSBTierGFVerzehr.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

TEST(Livestock, CowsOutsideTheUsualConcentrateOfTheirBandEatMoreOrLess) {
  struct Case {
    const char* yieldAndConcentrate;
    double correction;
  };
  // Kurztext is the lower milk yield of a band, and Wert and Wert2 bound its usual concentrate.
  // Each unit outside them changes intake by 0.012: 6999.9 still belongs to the band from 6000,
  // and 800 - 500 = 300 short adds 3.6. Using exactly 800 changes nothing. The lowest band
  // corrects an excess, 700 - 600 giving -1.2, but not a shortfall.
  const Case cases[] = {{"6999.9 | 500", 3.6}, {"6000 | 1500", -3.6}, {"6000 | 800", 0},    {"7000 | 500", 6},
                        {"5999 | 100", 0},     {"5999 | 700", -1.2},  {"12000 | 1900", 1.2}};
  for (const auto& [yieldAndConcentrate, correction] : cases) {
    const OpenedFarm fixture(std::string(R"(
      # The bands have no German rows, which must not matter.
      [vmEigenschaft Typ=525 Sprache=2 GueltigAbJahr=2014 GueltigBisJahr=2014]
      Elementcode | Kurztext | Wert | Wert2
      4           | 0        | 300  | 600
      5           | 6000     | 800  | 1200
      6           | 7000     | 1000 | 1400
      7           | 8000     | 1200 | 1600
      8           | 9000     | 1400 | 1800
      9           | 10000    | 1600 | 2000
      10          | 11000    | 2000 | 2400
      [vmBetrieb Rechnungsjahr=2014]
      JahresmilchleistungMilchkühe | KraftfuttermengeProJahr
      )") + yieldAndConcentrate);
    const ErrorWatch errors;
    clsSBMilchkuh cows(openFarm(2014));
    cows.Berechnen();
    EXPECT_NEAR(cows.KorrigierterVerzehr(50), 50 + correction, 1e-9) << yieldAndConcentrate;
    EXPECT_FALSE(errors.trapped()) << gLastError;
  }
}

TEST(Livestock, PotassiumOfTheRoughageCountsInThreeBands) {
  // Both 20 and 25 belong to the middle band, and an unrecorded content is treated like a low one.
  const std::pair<const char*, double> cases[] = {
      {"", 0.7}, {"19.9", 0.7}, {"20", 0.85}, {"25", 0.85}, {"25.1", 1}};
  for (const auto& [content, factor] : cases) {
    const OpenedFarm fixture(std::string(R"(
      [vmTierUnterkategorie906 GueltigAbJahr906=2026 GueltigBisJahr906=2026]
      Elementcode906 | CodeRaufutterverzehrer
      20             | 1
      280            | 0
      [vmTierUnterkategorie906Nährstoffanfall ElementcodeNährstoffanfall=3 GueltigAbJahr906=2026 GueltigBisJahr906=2026]
      Elementcode906 | Menge
      20             | 100
      20             | 7
      280            | 6
      [vmBetrieb]
      KGehaltFutter | Rechnungsjahr
      )") + content + " | 2026");
    clsSBNaehrstoffanfall excretion(openFarm());
    // Two norms are stored for category 20. The corrected figure is based on the first, 100, while
    // the standard figure further down adds both to 107.
    EXPECT_DOUBLE_EQ(excretion.GetNaehrstoffanfall(Anfall::K2O, 20, 0), 100 * factor) << content;
    EXPECT_EQ(excretion.KNaehrstoffkorrigiert(), factor < 1);
    EXPECT_EQ(excretion.GetNaehrstoffanfallStandard(Anfall::K2O, 20), 107) << "adds all norms";
    // Category 280 is not marked as a roughage eater, so its norm of 6 stays as it is whatever the
    // content.
    EXPECT_EQ(excretion.GetNaehrstoffanfall(Anfall::K2O, 280, 0), 6);
    EXPECT_EQ(excretion.KNaehrstoffKorrektur(280), 0);
    // The flag describes the latest category asked for, not the farm: it was set for category 20
    // at low contents and is now cleared by 280. Reordering these calls would change the result.
    EXPECT_FALSE(excretion.KNaehrstoffkorrigiert());
  }
}

TEST(Livestock, FeedContentsCorrectPigsOnlyAsFarAsTheyAreRecorded) {
  struct Case {
    const char* feeds;
    std::int16_t year;
    double nitrogen, phosphate;  // of a norm of 10
  };
  // Nitrogen changes by 1.2 % for each gram of protein off 160, so 170 gives 10 × 1.12 = 11.2;
  // phosphate changes by 20 % for each gram off 5, so 4 gives 8. Contents are first scaled to the
  // standard energy of 14, which makes 85 at 7 the same as 170 at 14; a blank or zero energy skips
  // the scaling. From 2019 the feed of 232 is mixed in at 39 %: 0.61 × 160 + 0.39 × 260 = 199
  // gives 10 × (1 + 39 × 0.012) = 14.68.
  const Case cases[] = {
      {"230 | 170 | 4 | 14", 2018, 11.2, 8},
      {"230 | 85 | 2 | 7", 2018, 11.2, 8},
      {"230 | 100 | 1 | 14", 2018, 7, 6},  // the lowest values
      {"230 | 170 | 4 |", 2018, 11.2, 8},
      {"230 | 170 | 4 | 0", 2018, 11.2, 8},
      {"230 | 170 | | 14", 2018, 11.2, 10},
      {"230 | | |", 2019, 10, 10},
      {"230 | 170 | 4 |", 2019, 11.2, 8},  // nothing is known of the piglets
      {"230 | 160 | 5 | 14 \n 232 | 260 | 6 | 14", 2018, 10, 10},
      {"230 | 160 | 5 | 14 \n 232 | 260 | 6 | 14", 2019, 14.68, 10.78},  // 199 g and 5.39 g
  };
  for (const auto& [feeds, year, nitrogen, phosphate] : cases) {
    const OpenedFarm fixture(R"(
      [vmTierUnterkategorie906 Elementcode906=230 GueltigAbJahr906=2018 GueltigBisJahr906=2019
        StandardfuttergehaltRP=160 StandardfuttergehaltP=5 StandardfuttergehaltVES=14]
      KorrFaktorNAnfall | KorrFaktorPAnfall | TiefstwertNAnfall | TiefstwertPAnfall
      1.2               | 20                | 7                 | 6
      [vmGEFuttergehalteKorr Rechnungsjahr=)" +
                             std::to_string(year) + R"(]
      Unterkategorie | KorrFutterRP | KorrFutterP | MJ_VES
      )" + feeds);
    const clsSBLineareKorrektur correction(openFarm(year));
    EXPECT_NEAR(correction.Berechnen(10, 230, Anfall::Nges), nitrogen, 1e-9) << feeds;
    EXPECT_NEAR(correction.Berechnen(10, 230, Anfall::P2O5), phosphate, 1e-9) << feeds;
  }
}

TEST(Livestock, RecordsHaveAnimalsByTheirPlacesHeadsOrAverageStock) {
  // The sums hold places, heads and heads times days. A herd of 24 that leaves for 100 days
  // cancels to 0 heads yet keeps 24 × 265 days, and two places remain a record even when -730 days
  // offset their 2 × 365. In the last case 1.1 × 200 - 220 is a tiny remainder in floating point,
  // so comparing with exactly 0 would wrongly report animals.
  const struct {
    const char* records;
    Headcount sum;
    bool isEmpty;
  } cases[] = {{"a herd less its days on the alp", {0, 0, 24 * 365 - 24 * 100}, false},
               {"heads without days", {0, 5, 0}, false},
               {"places that a deduction cancels", {2, -10, -10 * 73}, false},
               {"days that cancel but for rounding", {0, 1.1 - 2, 1.1 * 200 - 2 * 110}, true}};
  for (const auto& c : cases) EXPECT_EQ(c.sum.isEmpty(), c.isEmpty) << c.records;
}

TEST(Livestock, EachGroupOfPigsHasItsOwnFactor) {
  const OpenedFarm fixture(R"(
    [vmEigenschaftStruktur Typ=906 Bezugstyp=905 RecordType=UNTERKATEGORIE Zusatzcode=0]
    Bezugselementcode | Elementcode
    400               | 240
    420               | 280
    [vmTierUnterkategorie906 Elementcode906=240 GueltigAbJahr906=2026 GueltigBisJahr906=2026]
    TiefstwertNAnfallImpex
    4.5
    [vmTierUnterkategorie906Nährstoffanfall GueltigAbJahr906=2026 GueltigBisJahr906=2026]
    Elementcode906 | Menge ElementcodeNährstoffanfall=6 | Menge ElementcodeNährstoffanfall=2
    240            | 40                                 | 20
    280            | 10                                 | 5
    [vmGETier BetriebsJahr=2026]
    SollIst | Unterkategorie | Plätze | Tiere | Tage
    1       | 400            | 10     |       |
    1       | 420            | 50     | 50    | 73
    2       | 420            |        | 500   | 73
    [vmGEFuttergehalteKorr Rechnungsjahr=2026]
    Unterkategorie | KorrFutterNges | KorrFutterP2O5
    220            | 800            |
    230            | 360            | 150
  )");
  clsSBImportExport balance(openFarm(2026, 1));
  balance.Elementcode(240);
  balance.Naehrstoffanfallcode(Anfall::Nges);
  // Category 240 contributes 10 places × 40 = 400. For 280, the 50 places and 50 heads for 73 days
  // add up to 50 + 50 × 73 / 365 = 60 animals, or 600 at a norm of 10. The balance of 220 is
  // divided by both groups, that of 230 by the first group alone.
  EXPECT_DOUBLE_EQ(balance.ImpexSchweineTotalFaktor(), 800.0 / (400 + 600));
  EXPECT_DOUBLE_EQ(balance.ImpexZuchtschweineFerkelFaktor(), 360.0 / 400);
  // Raises a value below the category's lowest one, here 3 to 4.5.
  EXPECT_EQ(balance.CheckTiefstwert(3), 4.5);
  // Takes effect on the next query without a new object. The other scenario has 500 heads for 73
  // days, equal to 100 animals or 1000 of nitrogen, and 800 / 1000 is 0.8.
  balance.SollIst(2);
  EXPECT_DOUBLE_EQ(balance.ImpexSchweineTotalFaktor(), 0.8) << "pigs without places still excrete";
  balance.Naehrstoffanfallcode(Anfall::P2O5);
  // The row of 230 does have a phosphate value, but it must not stand in for the one missing from
  // 220.
  EXPECT_EQ(balance.ImpexSchweineTotalFaktor(), 1) << "the balance has no phosphate";
}

TEST(Livestock, ABalanceOfOneCategoryCountsOnceAndOnlyForWhatItHolds) {
  struct Case {
    const char* balances;
    double nitrogen, phosphate;  // 600 and 300 by the norms, and 420 and 180 at least
  };
  // A balance below the minimum is raised to it: 360 becomes 60 × 7 = 420 and 120 becomes 60 × 3 =
  // 180. A blank or zero leaves the norm in force for that nutrient alone. When both rows exist,
  // the one for 280 goes first and 220 fills the gap, hence 480 from one and 270 from the other.
  const Case cases[] = {{"280 | 480 | 210", 480, 210},
                        {"280 | 360 | 120", 420, 180},
                        {"220 | 360 | 120", 420, 180},
                        {"220 | 480 | 0", 480, 300},
                        {"280 | | 210", 600, 210},
                        {"280 | 480 | 0", 480, 300},
                        {"280 | 480 | \n 220 | 540 | 270", 480, 270}};
  for (const auto& [balances, nitrogen, phosphate] : cases) {
    const OpenedFarm fixture(std::string(R"(
      [vmEigenschaft Typ=906 Sprache=1 GueltigAbJahr=2026 GueltigBisJahr=2026]
      Elementcode | Text
      280         | Mastschwein
      [vmEigenschaftStruktur Typ=906 Bezugstyp=905 RecordType=UNTERKATEGORIE Zusatzcode=0]
      Bezugselementcode | Elementcode
      420               | 280
      [vmTierUnterkategorie906 GueltigAbJahr906=2026 GueltigBisJahr906=2026]
      Elementcode906 | TiefstwertNAnfallImpex | TiefstwertPAnfallImpex
      280            | 7                      | 3
      [vmTierUnterkategorie906Nährstoffanfall Elementcode906=280 GueltigAbJahr906=2026 GueltigBisJahr906=2026]
      ElementcodeNährstoffanfall | Menge
      6                          | 10
      2                          | 5
      [vmGETier BetriebsJahr=2026 SollIst=1 Unterkategorie=420]
      Plätze | TiereMitNurMist
      40     | 1
      20     | 3
      [vmGEFuttergehalteKorr Rechnungsjahr=2026]
      Unterkategorie | KorrFutterNges | KorrFutterP2O5
      )") + balances);
    // The 40 and 20 places are separate records of the same category. The balance covers them
    // together, so applying it once per record would count it twice.
    clsSBNaehrstoffanfall excretion(openFarm(2026, 1));
    excretion.Berechnen();
    EXPECT_DOUBLE_EQ(excretion.NgesJahrA1(), nitrogen) << balances;
    EXPECT_DOUBLE_EQ(excretion.P2O5JahrA1(), phosphate) << balances;
    // The factor is the balanced amount over the norm for 60 animals, so it has to agree with the
    // yearly totals above, minimum included.
    EXPECT_DOUBLE_EQ(excretion.Futterfaktor(Anfall::Nges, 280, 60), nitrogen / 600) << balances;
    EXPECT_DOUBLE_EQ(excretion.Futterfaktor(Anfall::P2O5, 280, 60), phosphate / 300) << balances;
    if (std::string_view(balances).starts_with("280 | 480")) {
      // A balance is a total for the whole group, so with 0 animals there is nothing to divide it
      // by, and the call throws instead of returning a factor.
      EXPECT_THROW(excretion.Futterfaktor(Anfall::Nges, 280, 0), Error) << "of how many animals?";
    }
  }
}

TEST(Livestock, AnimalsFindTheirCategoryByHowTheyAreKept) {
  const OpenedFarm fixture(R"(
    # 113 has no German name, and the catalogue does not know 114. 110 takes only the cows without a type.
    [vmEigenschaft Typ=906 GueltigAbJahr=2015 GueltigBisJahr=2016]
    Elementcode | Sprache | Text
    110         | 1       | Mutterkuh
    111         | 1       | leicht
    112         | 1       | schwer
    113         | 2       | veau
    410         | 1       | Henne
    430         | 1       | Junghenne
    [vmEigenschaftStruktur Typ=906 Bezugstyp=905 RecordType=UNTERKATEGORIE]
    Bezugselementcode | Zusatzcode | Elementcode
    110               | 0          | 110
    110               | 3          | 111
    110               | 4          | 112
    110               | 4          | 112
    120               | 5          | 113
    130               | 0          | 114
    570               | 1          | 410
    580               | 0          | 430
    580               | 1          | 410
    [vmGETier SollIst=1]
    Unterkategorie | Plätze BetriebsJahr=2015 | Plätze BetriebsJahr=2016 | MutterkuhTyp | MastendgewichtMutterkuhkaelber | TiereMitNurMist
    110            | 10                       | 10                       | 3            |                                |
    110            | 2                        | 2                        | 4            |                                |
    110            | 1                        | 1                        |              |                                |
    120            | 9                        | 9                        |              | 5                              |
    130            | 1                        | 1                        |              |                                |
    570            | 30                       | 0                        |              |                                | 1
    570            | 500                      | 500                      |              |                                |
    580            | 70                       | 70                       |              |                                | 0
  )");
  // Berechnen runs twice so that a table which kept its old rows would show doubled counts in the
  // text.
  const auto tableOf = [](std::int16_t year) {
    clsSBTierGFVerzehr table(openFarm(year, 1));
    table.Berechnen();
    table.Berechnen();
    std::string text;
    for (Recordset& row : table.CloneRS())
      text += row.text("AnzahlEinheiten") + ' ' + row.text("TierkategorieText") + ';';
    return text;
  };
  // In 2015 the mother cows of every type are put together, 10 + 2 + 1 = 13, under category 112,
  // whose repeated structure row must not double them. Category 113 shows its number for want of a
  // German name, and the animal of 114 is dropped. Hens of 570 reach 410 with or without the
  // manure flag, 30 + 500, while a flag of 0 sends 580 to 430.
  EXPECT_EQ(tableOf(2015), "13 schwer;9 113;530 Henne;70 Junghenne;") << gLastError;
  // From 2016 the type separates the cows into three rows, and the record with 0 places adds
  // nothing to the 500 hens.
  EXPECT_EQ(tableOf(2016), "1 Mutterkuh;10 leicht;2 schwer;9 113;500 Henne;70 Junghenne;") << gLastError;
}

}  // namespace
}  // namespace vmreport
