/*
 * Checks which of two tables answers for an animal category: the farm's own register or the
 * general category table. The fixture fills both, along with one breed code, and a single
 * categories object for the year 2026 serves the tests. A category has to stand in the register to
 * have intervals, and category 0 counts as none even though both tables hold a row for it.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmTierkategorie.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

class AnimalCategories : public testing::Test {
 protected:
  // Category 1 has values in both tables, 2 has an empty register row, 3 is missing from the
  // register, and 4 has next to nothing in either.
  const FarmFixture fixture{R"(
    [vmTierkategorie]
    TierKategorie | RassenTyp | Masteinheit | Erstbelegungsalter | Rastzeit | Brunstzyklus | Trächtigkeitsdauer | Trockenstellen | Nges-Anfall Weide
    1             | 920       | 4           | 18                 | 50       | 21           | 285                | 8              | true
    2             |           |             | 18                 | 50       | 21           | 285                | 8              | false
    3             | 920       | 4           | 18                 | 50       | 21           | 285                | 8              | true
    4             |           |             |                    |          |              |                    |                |
    0             | 920       | 4           | 18                 | 50       | 21           | 285                | 8              | true

    # The farm doesn't keep category 3.
    [vmTierkategorieRegister]
    Tierkategorie | Erstbelegungsalter | Rastzeit | Brunstzyklus | Trächtigkeitsdauer | Trockenstellen | Anfütterung | Startphase | Zeitpunkt TU
    1             | 20                 | 0        | 0            | 290                | 7              | 2           | 6          | 35
    2             |                    |          |              |                    |                |             |            |
    4             |                    |          | 19           |                    |                |             |            | 0
    0             | 20                 | 40       | 22           | 290                | 7              | 2           | 6          | 35

    [vmEigenschaft Typ=920 Sprache=1 GueltigAbJahr=2020 GueltigBisJahr=2026]
    Elementcode | Text
    5           | Simmental
  )"};
  const clsvmTierkategorie categories{Farm{fixture.farm, 2026, 1, Deutsch}};
};

// A zero from the farm counts for Rastzeit, which stays 0 for category 1, but not for
// Brunstzyklus, which falls back to 21. Empty Anfütterung and Startphase give the same number as
// Trockenstellen: 8 for category 2, 0 for category 4. The pregnancy check is 28 when the register
// leaves it empty, but a stored 0 stays 0.
TEST_F(AnimalCategories, TakeTheFarmsIntervalsBeforeTheirOwn) {
  const struct {
    std::int32_t category, firstService, rest, heatCycle, gestation, dryingOff, feedingUp, start, check;
  } cases[] = {
      {1, 20, 0, 21, 290, 7, 2, 6, 35}, {2, 18, 50, 21, 285, 8, 8, 8, 28}, {3, 0, 0, 0, 0, 0, 0, 0, 0},
      {4, 0, 0, 19, 0, 0, 0, 0, 0},     {0, 0, 0, 0, 0, 0, 0, 0, 28},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.category);
    EXPECT_EQ(categories.Erstbelegungsalter(expected.category), expected.firstService);
    EXPECT_EQ(categories.Rastzeit(expected.category), expected.rest);
    EXPECT_EQ(categories.Brunstzyklus(expected.category), expected.heatCycle);
    EXPECT_EQ(categories.Trächtigkeitsdauer(expected.category), expected.gestation);
    EXPECT_EQ(categories.Trockenstellen(expected.category), expected.dryingOff);
    EXPECT_EQ(categories.Anfütterung(expected.category), expected.feedingUp);
    EXPECT_EQ(categories.Startphase(expected.category), expected.start);
    EXPECT_EQ(categories.ZeitpunktTraechtigkeitsuntersuchung(expected.category), expected.check);
  }
}

TEST_F(AnimalCategories, KnowTheirBreedsAndUnits) {
  // The breed is found in two steps: category 1 names the code type 920, and element 5 of that
  // type is Simmental. Category 2 names no type, so the same element gives empty text.
  EXPECT_EQ(categories.Rasse(5, 1), "Simmental");
  EXPECT_EQ(categories.Rasse(0, 1), "");
  EXPECT_EQ(categories.Rasse(5, 2), "");
  EXPECT_EQ(categories.Masteinheit(1), "4");
  EXPECT_EQ(categories.Masteinheit(99), "0");
  // True comes back as -1; false, empty and category 0 as 0.
  EXPECT_EQ(categories.NgesAnfallWeide(1), -1);
  EXPECT_EQ(categories.NgesAnfallWeide(2), 0);
  EXPECT_EQ(categories.NgesAnfallWeide(4), 0);
  EXPECT_EQ(categories.NgesAnfallWeide(0), 0) << "no category";
}

}  // namespace
}  // namespace vmreport
