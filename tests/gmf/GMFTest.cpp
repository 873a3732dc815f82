#include <gtest/gtest.h>

#include "driver/ReportDriver.h"
#include "gmf/FillGMF.h"
#include "gmf/clsGMF.h"
#include "gmf/clsGMFTierGFKFVerzehr.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

/// Ten cows with 50 dt of roughage each, and sows, on a valley farm without any land.
const std::string herd = R"(
[ReportTexte]
Textnr | Text1
306.43 | passed
306.44 | failed
311.33 | fed
[vmEigenschaft Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
Typ | Elementcode | Text   | Bezugselementcode
120 | 31          | Valley | 10
906 | 10          | Cow    |
906 | 240         | Sow    |
[vmEigenschaftStruktur]
RecordType     | Typ | Bezugstyp | Bezugselementcode | Zusatzcode | Elementcode
UNTERKATEGORIE | 906 | 905       | 10                | 0          | 10
UNTERKATEGORIE | 906 | 905       | 400               | 0          | 240
GMF            | 911 | 906       | 10                |            | 1
GMF            | 911 | 906       | 240               |            | 3
[vmTierUnterkategorie906 GueltigAbJahr906=1990 GueltigBisJahr906=2099]
Elementcode906 | Futterverzehr | ZugelassenerTSVerzehr | MaximalWertKFkgFSTierTag
10             | 56            |                       | 1
240            | 0             | 6                     |
[vmBetrieb]
Rechnungsjahr | OffizielleZone | KraftfuttermengeProJahr | JahresmilchleistungMilchkühe
2026          | 31             | 25                      | 7500
[vmGEFuttergehalteKorr]
Rechnungsjahr | Unterkategorie | TSVerzehrProPlatz
2026          | 10             | 50
[vmGETier BetriebsJahr=2026 SollIst=1]
Unterkategorie | Plätze | GMFSoemmerungTiere | GMFSoemmerungTage | GMFSoemmerungKFDtFSTotal
10             | 10     | 5                  | 73                | 2.5
400            | 4      |                    |                   |
)";

std::string verdictOf(const clsGMF& test) {
  Recordset rows = test.CloneRS();
  rows.MoveLast();
  return rows.text("s1");
}

TEST(ForageTest, FailsTheRequestWhenALimitCannotBeRead) {
  const ReportDriver driver({{"GMF", [](ReportFields&) { return FillGMF("2026", 1); }}});
  Report report;
  const std::pair<int, std::string> limits[] = {{240, "ZugelassenerTSVerzehr"},
                                                {10, "MaximalWertKFkgFSTierTag"}};
  for (const auto& [category, limit] : limits) {
    OpenedFarm farm(herd);
    ASSERT_TRUE(driver.PrepareReport(report, "GMF")) << gLastError;

    gVelmoraDB->Execute("DELETE FROM vmTierUnterkategorie906");
    gVelmoraDB->Execute(
        "INSERT INTO vmTierUnterkategorie906 (Elementcode906, GueltigAbJahr906, GueltigBisJahr906, " + limit +
            ") VALUES (:category, 1990, 2099, 'plenty')",
        {{"category", category}});
    EXPECT_FALSE(driver.PrepareReport(report, "GMF"));
    EXPECT_EQ(gLastError, "\"plenty\" is not a number in \"" + limit + "\"");
  }
}

// The ration is 500 + 0.88 × 25 at home and 56 + 0.88 × 2.5 on the alp. Of its meadow forage only the alp's
// is known: with the 500 dt that no land is recorded for, the farm would pass.
TEST(ForageTest, CreditsNoMeadowForageToAFarmWithoutLand) {
  OpenedFarm farm(herd);
  clsGMF test(openFarm(2026, 1));
  EXPECT_EQ(test.NverfNaehrstoffZufuhr(), 0);
  test.Berechnen();
  EXPECT_DOUBLE_EQ(test.NverfNaehrstoffZufuhr(), 580.2);
  EXPECT_DOUBLE_EQ(test.P2O5NaehrstoffZufuhr(), 56);
  EXPECT_DOUBLE_EQ(test.K2ONaehrstoffZufuhr(), 0);
  EXPECT_DOUBLE_EQ(test.MgNaehrstoffZufuhr(), 22);
  EXPECT_EQ(verdictOf(test), "failed");
}

// It bought 400 dt of hay and 300 of maize, 200 more than the cows ate. Hay and alp would be 456 / 580.2
// = 78.6 %, but beside the maize there is room for 256 only.
TEST(ForageTest, DoesNotPassAFarmWithoutLandOnForageThatWasNotEaten) {
  OpenedFarm farm(herd + R"(
[vmProdukt Mengeneinheit=10 GueltigAbJahr=1990 GueltigBisJahr=2099]
ProduktID | GFCodeSuisseBilanz
hay       | 1
maize     | 2
[vmGEZuWegfuhrFuttermittel BetriebsJahr=2026 SollIst=1]
ProduktID | Menge | Trockensubstanz
hay       | 500   | 80
maize     | 1000  | 30
)");
  clsGMF test(openFarm(2026, 1));
  test.Berechnen();
  EXPECT_DOUBLE_EQ(test.P2O5NaehrstoffZufuhr(), 256);
  EXPECT_DOUBLE_EQ(test.K2ONaehrstoffZufuhr(), 300);
  EXPECT_EQ(verdictOf(test), "failed");
}

// 6500 kg lie in the band from 6000, whose cows get at least 300 kg of concentrate: 56 + 300 × 0.012.
TEST(ForageTest, FindsTheBandOfAYieldWithoutItsTranslation) {
  OpenedFarm farm(herd + R"(
[vmBetrieb]
Rechnungsjahr | JahresmilchleistungMilchkühe
2018          | 6500
[vmEigenschaft Typ=525 Wert=300 Wert2=600 GueltigAbJahr=1990 GueltigBisJahr=2099]
Elementcode | Kurztext Sprache=1 | Kurztext Sprache=2
5           | 6000               |
6           | 7000               | ""
)");
  farm.speak(Francaise);
  EXPECT_DOUBLE_EQ(clsGMFTierGFKFVerzehr(openFarm(2018, 1)).GrundfutterVerzehrproKategorie(10), 59.6);
}

}  // namespace
}  // namespace vmreport
