/*
 * Checks the readers for parcels, for the crops on them and for the harvest year. The parcel tests
 * share one fixture, in which a crop row counts or drops out through its parcel, its kind, its
 * deletion mark or its place in the crop structure. Single crops are asked by their key, and areas
 * are summed by crop number, parcel or kind. Unknown keys give 0, false or an empty text.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmErntejahr.h"
#include "refdata/clsvmGEParzelle.h"
#include "refdata/clsvmGEParzelleKultur.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

class Parcels : public testing::Test {
 protected:
  // The larger areas, from 16 to 512, are distinct powers of two, so a row that slips into a sum
  // can be told from the wrong total. These and the small areas are exact in binary, which lets
  // the sums be compared without a tolerance.
  const FarmFixture fixture{R"(
    [vmGEParzelle]
    vmParzelleID | Betriebsjahr | SollIst | Bezeichnung | Fläche | deleted
    P1           | 2026         | 1       | Hausmatte   | 2.5    |
    P2           | 2026         | 2       |             |        | false
    P3           | 2026         | 1       | Verkauft    | 9      | true
    P4           | 2025         | 1       | Vorjahr     | 8      |

    [vmGEParzelleKultur]
    vmGEParzelleKulturID | vmParzelleID | KulturNr | KulturTyp | Fläche | NutzungenSchnitt | NutzungenWeideStallhaltung | NutzungenWeideOhneStallhaltung | ErnteRückständeEingearbeitet | deleted
    wheat                | P1           | 513      | 3         | 1.5    | 1                | 2                          | 3                              | true                         |
    before               | P1           | 513      | 1         | 16     |                  |                            |                                |                              |
    meadow               | P1           | 138      | 5         | 0.5    |                  |                            |                                |                              | false
    meadow2              | P1           | 141      | 5         | 0.25   |                  |                            |                                |                              |
    hedge                | P1           | 900      | 3         | 32     |                  |                            |                                |                              |
    gone                 | P1           | 513      | 3         | 64     | 4                |                            |                                |                              | true
    plan                 | P2           | 513      | 3         | 0.25   |                  |                            |                                |                              |
    sold                 | P3           | 513      | 3         | 128    |                  |                            |                                |                              |
    old                  | P4           | 513      | 3         | 256    |                  |                            |                                |                              |
    orphan               | ""           | 513      | 3         | 512    |                  |                            |                                |                              |

    [vmKulturbezeichnung Sprache=1 GueltigAbJahr=2020 GueltigBisJahr=2026]
    KulturNr | Bezeichnung
    513      | Winterweizen

    # Wheat stands there twice, and still counts once.
    [vmKulturstruktur Typ=435 Elementcode=24 GueltigAbJahr=2020 GueltigBisJahr=2026]
    KulturNr | Path
    513      | 1.24
    513      | 1.2.24
    138      | 1.24
  )"};
  // Members are initialised in the order of their declaration: the fixture must come before the
  // farm that takes its connection, and the farm before the crops.
  const Farm farm{fixture.farm, 2026, 1, Deutsch};
  const clsvmGEParzelleKultur crops{farm};
};

TEST_F(Parcels, HaveANameAndAnArea) {
  const struct {
    std::string parcel, name;
    double area;
  } cases[] = {{"P1", "Hausmatte", 2.5}, {"P4", "Vorjahr", 8}, {"P2", "", 0}, {"P3", "", 0}, {"", "", 0}};
  for (const auto& expected : cases) {
    EXPECT_EQ(clsvmGEParzelle(farm).ParzellenBezeichnung(expected.parcel), expected.name);
    EXPECT_EQ(clsvmGEParzelle(farm).ParzellenFlaeche(expected.parcel), expected.area);
  }
}

TEST_F(Parcels, CropsAnswerByTheirKey) {
  EXPECT_EQ(crops.KulturNr("wheat"), 513);
  EXPECT_EQ(crops.KulturTyp("wheat"), 3);
  EXPECT_EQ(crops.Kulturbezeichnung("wheat"), "Winterweizen");
  EXPECT_EQ(crops.KulturFlaecheProKulturID("wheat"), 1.5);
  EXPECT_EQ(crops.NutzungenSchnitt("wheat"), 1);
  EXPECT_EQ(crops.NutzungenWeideStallhaltung("wheat"), 2);
  EXPECT_EQ(crops.NutzungenWeideOhneStallhaltung("wheat"), 3);
  EXPECT_TRUE(crops.ErnterueckstaendeEingearbeitet("wheat"));
  // An empty key, a deleted row and a key that does not exist are answered alike.
  for (const char* none : {"", "gone", "unknown"}) {
    EXPECT_EQ(crops.KulturNr(none), 0);
    EXPECT_EQ(crops.Kulturbezeichnung(none), "");
    EXPECT_EQ(crops.NutzungenSchnitt(none), 0);
    EXPECT_FALSE(crops.ErnterueckstaendeEingearbeitet(none));
  }
}

TEST_F(Parcels, AreasOfCropsAddUp) {
  // The sum is 1.5 for wheat and 0.25 for plan, whose parcel has SollIst 2. The rows of a deleted
  // parcel, of 2025 and without a parcel drop out.
  EXPECT_EQ(crops.KulturFlaecheProKulturNr("513"), 1.75) << "both variants, without the previous crop";
  EXPECT_EQ(crops.KulturFlaecheProKulturNr(""), 0);
  // Wheat gives 1.5 and the first meadow 0.5. Wheat has two rows in the structure and would make
  // the sum 3.5 if it counted twice; meadow2 and the hedge have none there.
  EXPECT_EQ(crops.KulturFlaecheProParzelle("P1"), 2) << "wheat and the meadow that may be fertilised";
  EXPECT_EQ(crops.KulturFlaecheProParzelle(""), 0);
  // Adding meadow2 would give 0.75, but it has no row in the structure. Kind 3 gives 0 even though
  // the wheat has it.
  EXPECT_EQ(crops.KulturFlaecheProKulturTyp("P1", 5), 0.5) << "the first meadow only";
  EXPECT_EQ(crops.KulturFlaecheProKulturTyp("P1", 3), 0);
  // Here the previous crop counts as well, 1.5 and 16, but the deleted 64 does not.
  EXPECT_EQ(crops.KulturFlaecheProParzelleKulturProKulturNr("P1", 513), 17.5) << "every kind";
}

TEST_F(Parcels, ACropNumberThatIsNoneStaysOutOfTheStatement) {
  const ErrorWatch watch;
  // The number arrives as text. Put into the statement as it is, this condition would select every
  // crop; instead an error is trapped and the area is 0.
  EXPECT_EQ(crops.KulturFlaecheProKulturNr("513 OR 1=1"), 0);
  EXPECT_TRUE(watch.trapped());
}

TEST(HarvestYear, HasTheAreaSpreadWithLowEmissions) {
  const FarmFixture fixture("[vmErntejahr]\n Jahr | EmissionsminderndeVerfahren\n 2025 | 3.5\n 2026 |");
  clsvmErntejahr year({fixture.farm, 2025, 1, Deutsch});
  EXPECT_EQ(year.FlaecheEmissionsminderndeVerfahren(), 3.5);
  // The row of 2026 has no value and 2027 has no row, and both give 0. Writing the year must also
  // discard the 3.5 read before.
  for (const char* without : {"2026", "2027"}) {
    year.Betriebsjahr(without);
    EXPECT_EQ(year.FlaecheEmissionsminderndeVerfahren(), 0) << without;
  }
  // Without a database the call returns and leaves its message in the global error text.
  clsvmErntejahr().FlaecheEmissionsminderndeVerfahren();
  EXPECT_EQ(gLastError, "clsvmErntejahr.Berechnen: No database was given");
}

}  // namespace
}  // namespace vmreport
