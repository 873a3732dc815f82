/*
 * Computes the areas of a small farm and compares each total with a sum that can be done by hand.
 * The rows of the fixture are mostly there to be left out: deleted ones, a catch crop, other years
 * and crops outside the agricultural area. Totals exist only after Berechnen, which must be called
 * again after a change of year.
 */
#include <gtest/gtest.h>

#include "land/clsFlaechen.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(Areas, AddUpByWhereACropStandsAndHowItIsGrown) {
  // Values in a block's heading hold for its rows. For 2014 both wheat structures are valid, since
  // their years overlap there, and the wheat must still count once.
  const FarmFixture fixture(R"(
    [vmGEParzelle Betriebsjahr=2013 SollIst=1]
    vmParzelleID
    A13
    [vmGEParzelle Betriebsjahr=2014 SollIst=1]
    vmParzelleID | deleted
    A            |
    B            | false
    sold         | true

    # Wheat, lettuce and tunnels, and land that is not agricultural (950); 3 is a main crop, 6 protected
    # cultivation, 2 a catch crop.
    [vmGEParzelleKultur]
    vmParzelleID | KulturNr | KulturTyp | Fläche | BauzoneInHa | deleted
    A13          | 513      | 3         | 2      | 0.5         |
    A            | 513      | 3         | 2      | 0.5         |
    B            | 513      | 3         | 1      |             |
    A            | 202      | 3         | 0.25   |             |
    B            | 202      | 6         | 0.5    |             |
    A            | 202      | 2         | 8      | 8           |
    B            | 513      | 3         | 8      | 8           | true
    sold         | 513      | 3         | 8      | 8           |
    A            | 999      | 3         | 8      |             |
    A            | 950      | 3         | 3      | 3           |

    [vmKulturstruktur Typ=435 GueltigAbJahr=2013 GueltigBisJahr=2014]
    KulturNr | ReihenfolgeNr | Elementcode | Path
    513      | 1             | 25          | 0.1.2.3.4
    202      | 2             | 16          | 0.1.2.3.16
    202      | 3             | 23          | 0.23
    513      | 4             | 24          | 0.24
    202      | 5             | 24          | 0.24
    950      | 6             | 60          | 0.60
    # The wheat's places once more, for later years.
    [vmKulturstruktur Typ=435 KulturNr=513 GueltigAbJahr=2014 GueltigBisJahr=2020]
    ReihenfolgeNr | Elementcode | Path
    1             | 25          | 0.1.2.3.4
    6             | 24          | 0.24
  )");
  clsFlaechen areas({fixture.farm, 2014, 1, Deutsch});
  EXPECT_EQ(areas.LNFlaeche(), 0) << "not computed";
  areas.Berechnen();
  // Wheat 2 - 0.5 on A and 1 on B, lettuce 0.25 and tunnels 0.5 make 3.25. Crop 999 has no place
  // in the structure and adds nothing.
  EXPECT_EQ(areas.LNFlaeche(), 3.25) << "3.75 without building land";
  EXPECT_EQ(areas.OAFlaeche(), 3.25);
  EXPECT_EQ(areas.AKFlaeche(), 3.25);
  // Lettuce and tunnels, 0.25 + 0.5.
  EXPECT_EQ(areas.SKFlaeche(), 0.75);
  // Here the building land stays in: 2 + 1 + 0.25 + 0.5.
  EXPECT_EQ(areas.DFlaeche(), 3.75);
  EXPECT_EQ(areas.AnzahlDuengbareKulturen(), 3);
  // A and B; the sold parcel is deleted and A13 belongs to 2013.
  EXPECT_EQ(areas.AnzahlDuengbareParzellen(), 2);

  areas.Betriebsjahr("2013");
  areas.Berechnen();
  // The 0.5 of building land on A13 is not taken off in 2013, or this would be 1.5.
  EXPECT_EQ(areas.LNFlaeche(), 2) << "with building land";
}

}  // namespace
}  // namespace vmreport
