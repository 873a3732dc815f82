/*
 * Looks up a farm's objects by their key and checks the name, the kind, the unit and whether the
 * content is solid manure. The name stands with the object itself, while the other answers go
 * through its ObjektNr to further tables. An object that is deleted, unknown or of another year
 * gives empty texts, 0 and false.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmGEObjekt.h"
#include "refdata/clsvmObjektBezeichnung.h"
#include "refdata/clsvmObjektEigenschaft.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(FarmObjects, HaveANameAKindAndAUnit) {
  const FarmFixture fixture(R"(
    [vmGEObjekt]
    vmGEObjektID | Betriebsjahr | ObjektNr | Bezeichnung | deleted
    dung         | 2026         | 1        | Miststock   |
    pit          | 2026         | 2        | Güllegrube  | false
    other        | 2026         | 3        |             |
    old          | 2025         | 1        | Altstock    |
    gone         | 2026         | 1        | Abbruch     | true

    [vmObjektBezeichnung Sprache=1 GueltigAbJahr=2020 GueltigBisJahr=2026]
    ObjektNr | Bezeichnung
    1        | Mistplatz
    2        | Grube

    [vmObjektEigenschaften]
    ObjektNr | Objektgruppe | Einheit 1
    1        | 404          | 5
    2        | 403          | 12
    3        |              |
  )");
  const Farm farm{fixture.farm, 2026, 1, Deutsch};
  const struct {
    std::string object, name, nameInAnyYear, kind;
    std::int32_t unit;
    bool isSolid;
  } cases[] = {
      {"dung", "Miststock", "Miststock", "Mistplatz", 11, true},
      {"pit", "Güllegrube", "Güllegrube", "Grube", 12, false},
      {"other", "", "", "", 0, false},
      {"old", "", "Altstock", "", 0, false},
      {"gone", "", "", "", 0, false},
      {"", "", "", "", 0, false},
  };
  clsvmGEObjekt inAnyYear(farm);
  // A time frame of 0 lifts the limit to the farm's year. Deleted objects stay hidden even then.
  inAnyYear.ZeitRahmen(0);
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.object);
    EXPECT_EQ(clsvmGEObjekt(farm).Bezeichnung(expected.object), expected.name);
    EXPECT_EQ(inAnyYear.Bezeichnung(expected.object), expected.nameInAnyYear);
    EXPECT_EQ(clsvmObjektBezeichnung(farm).Bezeichnung(expected.object), expected.kind);
    EXPECT_EQ(clsvmObjektEigenschaft(farm).Einheit(expected.object), expected.unit);
    EXPECT_EQ(clsvmObjektEigenschaft(farm).IstMist(expected.object), expected.isSolid);
  }
}

}  // namespace
}  // namespace vmreport
