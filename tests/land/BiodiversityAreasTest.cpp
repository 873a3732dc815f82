/*
 * Lists ecological areas by parcel and crop, and checks the farm's share of them against the
 * required one. Trees are recorded by number and turned into area at 0.01 apiece. Berechnen fills
 * the list and the totals, and CloneRS hands out a copy that later calculations leave alone.
 */
#include <gtest/gtest.h>

#include "land/clsSROekoflaechen.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

class BiodiversityAreas : public testing::Test {
 protected:
  // Type 11 has no text in vmEigenschaft, so its rows appear below with an empty name instead of
  // dropping out.
  const FarmFixture fixture{R"(
    [vmGEParzelle Betriebsjahr=2026 SollIst=1]
    vmParzelleID
    orchard
    meadow

    [vmGEParzelleKultur KulturTyp=5 KulturNr=613]
    vmParzelleID | Fläche
    meadow       | 31.11

    [vmKulturstruktur Typ=435 GueltigAbJahr=2020 GueltigBisJahr=2026]
    KulturNr | Path
    613      | 0.1

    [vmGEParzelleOekofläche]
    vmParzelleID | vmGEParzelleKulturID | OekoflächenTyp | Menge
    orchard      | grass                | 11             | 5
    orchard      | grass                | 10             | 40
    orchard      | grass                | 1              |
    orchard      | hedge                | 12             | 0.25
    meadow       |                      | 1              | 1.5277
    meadow       |                      | 10             | 0
    meadow       |                      | 11             | 3

    [vmEigenschaft Typ=425 Sprache=1 GueltigabJahr=2020 GueltigbisJahr=2026]
    Elementcode | Text
    1           | Wiese
    10          | Hochstammbäume
    12          | Hecke
  )"};
  clsSROekoflaechen areas{Farm{fixture.farm, 2026, 1, Deutsch}};

  /// "name area high-stem/single trees" of each row.
  std::string list(const std::string& parcel, const std::string& crop) {
    // Empty arguments widen the selection: no crop means the whole parcel, no parcel the whole
    // farm.
    areas.Berechnen(parcel, crop);
    std::string text;
    for (Recordset& row : areas.CloneRS()) {
      text += toText(row["Oekoname"]) + " " + toText(row["Oekoflaeche"]) + " " +
              toText(NZ(row["Hochstammbaeume"], "-")) + "/" + toText(NZ(row["Einzelbaeume"], "-")) + "; ";
    }
    return text;
  }
};

TEST_F(BiodiversityAreas, AreListedByTypeForAFarmAParcelOrACrop) {
  // 40 trees give 0.4 and 5 give 0.05. The meadow without an amount is left out here but listed
  // with 0 when a crop is asked for.
  EXPECT_EQ(list("orchard", ""), "Hochstammbäume 0.4 40/-;  0.05 40/5; Hecke 0.25 -/-; ");
  EXPECT_EQ(areas.Hochstammbaeume(), 40);
  EXPECT_EQ(areas.OekoflaecheEinzelbaeume(), 0.05);
  const Recordset orchard = areas.CloneRS();

  EXPECT_EQ(list("orchard", "grass"), "Wiese 0 -/-; Hochstammbäume 0.4 40/-;  0.05 40/5; ");
  EXPECT_EQ(list("meadow", ""), "Wiese 1.5277 -/-;  0.03 0/3; ");
  EXPECT_EQ(areas.Hochstammbaeume(), 0);

  list("", "");
  // Three rows of the orchard and two of the meadow: the same type on two parcels is not merged.
  EXPECT_EQ(areas.CloneRS().RecordCount(), 5);
  EXPECT_EQ(areas.Einzelbaeume(), 8);
  EXPECT_EQ(orchard.RecordCount(), 3) << "a list that was handed out stays";
}

TEST_F(BiodiversityAreas, ThatJustMeetTheRequirementHaveItsShare) {
  areas.BerechnenOekoAusgleich();
  EXPECT_EQ(areas.VerlangteAnteilOekoflaeche(), 7);
  // Without the single trees the areas are 0.4 + 0.25 + 1.5277 = 2.1777, exactly 7% of 31.11.
  // These decimals have no exact binary form, so the check also fails if a rounding error shows in
  // the share.
  EXPECT_EQ(areas.AnrechenbareAnteilOekoflaeche(), 7);
}

}  // namespace
}  // namespace vmreport
