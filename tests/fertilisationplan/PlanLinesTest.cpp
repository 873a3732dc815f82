/*
 * Checks the figures that the fertilisation plan takes from one field of wheat: the needs of its
 * crop and the soil analysis of its parcel. Each test opens the same small farm, gives the plan or
 * the analysis an ID and reads the results. The crop's needs are there only after Berechnen, while
 * the analysis can be read as soon as the parcel is set.
 */
#include <gtest/gtest.h>

#include "fertilisationplan/plan/clsDPBodenanalysen.h"
#include "fertilisationplan/plan/clsDPDuengeplanSub.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

// The IDs link the tables: H1 belongs to crop K1, and K1 grows on parcel P1. The two Totalbedarf
// rows differ, which shows which of them counts.
constexpr auto wheatField = R"(
[vmGEParzelle Betriebsjahr=2026 SollIst=1]
vmParzelleID | Fläche | Korrektur_P
P1           | 2      | 1.5

[vmGEParzelleKultur]
vmGEParzelleKulturID | vmParzelleID | KulturTyp | KulturNr | Fläche
K1                   | P1           | 3         | 513      | 2

[vmKulturstruktur Typ=435 GueltigAbJahr=1990 GueltigBisJahr=2099]
KulturNr | Elementcode | Path
513      | 24          | 0.24

[vmBodenprobe]
vmParzelleID | Datum      | Analysemethode
P1           | 2024-10-01 | 2

[vmVerteilungDuengemittel]
vmVerteilungDuengemittelID | vmGEParzelleKulturID
H1                         | K1

[vmVerteilungDuengemittelData vmVerteilungDuengemittelID=H1]
Typ         | N   | Mg
Totalbedarf | 100 | 10
Totalbedarf | 120 | 15
)";

TEST(PlanLines, TheLastTotalNeedCountsAndIsNotCarriedToTheNextCrop) {
  const OpenedFarm opened(wheatField);
  clsDPDuengeplanSub plan(openFarm(2026, 1));
  plan.ParzellenKulturID("K1");
  plan.Berechnen();
  EXPECT_EQ(plan.TotalBedarf(1), 120);
  EXPECT_EQ(plan.TotalBedarf(4), 15);
  EXPECT_FALSE(plan.KulturWurdeNichtGeduengt());
  // The needs are numbered from 1 to 4, with N as 1 and Mg as 4; a number outside throws.
  EXPECT_THROW(plan.TotalBedarf(0), Error);
  EXPECT_THROW(plan.TotalBedarf(5), Error);

  // The farm has no K2. The object is the same, so the 120 of K1 would still be there if Berechnen
  // did not reset it.
  plan.ParzellenKulturID("K2");
  plan.Berechnen();
  EXPECT_EQ(plan.TotalBedarf(1), 0);
  EXPECT_TRUE(plan.KulturWurdeNichtGeduengt());
}

TEST(PlanLines, WithoutAParcelThereIsNoSoilAnalysis) {
  const OpenedFarm opened(wheatField);
  clsDPDuengeplanSub plan(openFarm(2026, 1));
  EXPECT_EQ(plan.CloneRS().RecordCount(), 0);
  plan.ParzellenID("P1");
  EXPECT_EQ(plan.CloneRS().whole("AnalyseJahr"), 2024);
}

TEST(PlanLines, TheAnalysisOfOneParcelHasItsOwnTotals) {
  const OpenedFarm opened(wheatField);
  clsDPBodenanalysen soil(openFarm(2026, 1));
  soil.ParzellenID("P1");
  EXPECT_EQ(soil.CloneRS().number("DF"), 2);
  EXPECT_EQ(soil.EffektiveAnalyseflaecheTotal(), 2);
  // With a single parcel any weighting gives that parcel's own 1.5.
  EXPECT_EQ(soil.GewichteteKorrekturfaktorenP(), 1.5);
  EXPECT_EQ(soil.GeforderteAnalyseflaecheÖLN(), 0);
}

}  // namespace
}  // namespace vmreport
