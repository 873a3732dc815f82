/*
 * Looks up what grew on a field before its main crop, once as previous crops and once as catch
 * crops. Both classes are given the id of a crop through ObjektID, then answer with single values
 * for the first entries and with a recordset of the whole list. Setting another id must replace
 * those values, but not lists already handed out.
 */
#include <gtest/gtest.h>

#include "land/clsVorkultur.h"
#include "land/clsZwischenkultur.h"
#include "platform/Dates.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

/// What stood on a field before its maize ("main"), in 2026.
class PrecedingCrops : public testing::Test {
 protected:
  // The crop "main" has no row of its own; it exists only as the id to which the preceding crops
  // belong. KulturTyp 1 marks a previous crop and 2 a catch crop, and clover occurs as both, once
  // deleted. The crop "planned" stands on a parcel with SollIst 2, so a farm opened with 1 must
  // not see it.
  const FarmFixture fixture{R"(
    [vmGEParzelle]
    vmParzelleID | Betriebsjahr | SollIst
    field        | 2026         | 1
    plan         | 2026         | 2

    [vmKulturbezeichnung Sprache=1 GueltigAbJahr=2020 GueltigBisJahr=2026]
    KulturNr | Bezeichnung
    1        | Raps
    2        | Gerste
    3        | Senf
    4        | Klee
    5        | Phacelia

    [vmKultursorte KulturNr=2 SortenNr=7 SorteGueltigAbJahr=2020]
    SorteGueltigBisJahr | Bezeichnung Sprache=1 | Bezeichnung Sprache=2
    2026                | Hobbit                | Hobbit (f)

    [vmGEParzelleKultur]
    vmGEParzelleKulturID | vmParzelleID | KulturNr | SortenNr | Zusatz  | Feldertrag | VorjahresParzelleKulturID
    rape                 | field        | 1        |          |         | 35         |
    barley               | field        | 2        | 7        | Saatgut | 60.5       | barley25
    mustard              | field        | 3        |          | lose    |            |
    clover               | field        | 4        |          |         | 25         |
    phacelia             | field        | 5        |          |         |            |
    barleyBetween        | field        | 2        | 7        |         |            |
    planned              | plan         | 1        |          |         |            |

    [vmGEParzelleVorkultur vmGEParzelleKulturID=main vmParzelleID=field]
    VorkulturID   | KulturTyp | KulturNr | Fläche | deleted
    rape          | 1         | 1        | 1.2    |
    barley        | 1         | 2        | 0.8    |
    planned       | 1         | 1        | 2      |
    clover        | 1         | 4        | 2      | true
    mustard       | 2         | 3        | 0.5    |
    clover        | 2         | 4        | 0.4    |
    phacelia      | 2         | 5        | 0.3    |
    barleyBetween | 2         | 2        |        |

    [vmMassnahme vmGEParzelleKulturID=barley25]
    Massnahmentyp | MassnahmeDatum | deleted
    5             | 2025-07-10     |
    6             | 2025-07-12     |
    5             | 2025-07-14     | true
    1             | 2025-09-01     |
  )"};
  // Declared after the fixture because it is built from the fixture's connection.
  const Farm farm{fixture.farm, 2026, 1, Deutsch};
};

TEST_F(PrecedingCrops, AVarietyWithoutATranslationKeepsItsCrop) {
  // The variety has names for languages 1 and 2 but none in Italian. The crop must still be found,
  // with an empty variety.
  clsZwischenkultur between(Farm{fixture.farm, 2026, 1, Italiano});
  between.ObjektID("main");
  EXPECT_EQ(between.ZK1ZWKulturID(), "barleyBetween");
  EXPECT_EQ(between.ZK1Sorte(), "");
}

TEST_F(PrecedingCrops, PreviousCropsComeByNameWithTheirLastHarvest) {
  clsVorkultur previous(farm);
  previous.ObjektID("main");
  // Sorted by name, Gerste comes before Raps, although rape is entered first.
  EXPECT_EQ(previous.KulturID(), "barley");
  EXPECT_EQ(previous.Name(), "Gerste");
  // The single value joins variety and addition, whereas the list below gives the variety alone.
  EXPECT_EQ(previous.Sorte(), "Hobbit Saatgut");
  EXPECT_EQ(previous.Flaeche(), 0.8f);
  EXPECT_EQ(previous.Ertrag(), 60.5f);
  // The type is known only once CloneRSVorkulturen has built the list; the same call gives 1
  // further down.
  EXPECT_EQ(previous.VorKulturTyp(), 0) << "no list yet";

  Recordset list = previous.CloneRSVorkulturen();
  ASSERT_EQ(list.RecordCount(), 2);
  EXPECT_EQ(toText(list["VorkulturSorte"]), "Hobbit");
  // Barley points to its crop of the year before, barley25. Of that crop's measures 14 July is
  // deleted and 1 September is of type 1, which is no harvest, so 12 July is the last one.
  EXPECT_EQ(toDate(list["VorkulturLetztesErntedatum"]), makeDate(2025, 7, 12));
  list.MoveNext();
  EXPECT_EQ(toText(list["VorkulturName"]), "Raps");
  // Rape names no crop of the year before, so its date stays empty.
  EXPECT_EQ(toDate(list["VorkulturLetztesErntedatum"]), Date());
  EXPECT_EQ(previous.VorKulturTyp(), 1);

  // An empty id clears the values of the crop shown before.
  previous.ObjektID("");
  EXPECT_EQ(previous.KulturID(), "");
  EXPECT_EQ(previous.CloneRSVorkulturen().RecordCount(), 0);
  EXPECT_EQ(list.RecordCount(), 2) << "a list that was handed out stays";
}

TEST_F(PrecedingCrops, TheFirstThreeCatchCropsAlsoStandAlone) {
  clsZwischenkultur between(farm);
  between.ObjektID("main");
  // A flag and not a count: there are four catch crops.
  EXPECT_EQ(between.ZwischenkulturenVorhanden(), 1);
  // By name, Senf comes fourth and so has no single value; it is found only in the list.
  EXPECT_EQ(between.ZK1Bezeichnung() + between.ZK2Bezeichnung() + between.ZK3Bezeichnung(),
            "GersteKleePhacelia");
  EXPECT_EQ(between.ZK1Sorte(), "Hobbit") << "without an addition";
  // The blank area reads as 0.
  EXPECT_EQ(between.ZK1Flaeche(), 0);
  EXPECT_EQ(between.ZK2Ertrag(), 25);

  Recordset list = between.CloneRSZwischenkulturen();
  ASSERT_EQ(list.RecordCount(), 4);
  list.MoveLast();
  // Mustard has no variety, so the joined text is its name alone; its addition stands in a column
  // of its own.
  EXPECT_EQ(toText(list["ZwischenkulturName"]) + toText(list["ZwischenkulturSorte"]), "Senf");
  EXPECT_EQ(toText(list["ZwischenkulturZusatz"]), "lose");

  // This asks about the crop itself: mustard is entered as a catch crop, rape as a previous crop.
  between.ZwischenKulturID("mustard");
  EXPECT_TRUE(between.IstZwischenkultur());
  between.ZwischenKulturID("rape");
  EXPECT_FALSE(between.IstZwischenkultur());

  // Nothing precedes rape, so the variety left from "main" must be gone as well.
  between.ObjektID("rape");
  EXPECT_EQ(between.ZwischenkulturenVorhanden(), 0);
  EXPECT_EQ(between.ZK1Sorte(), "");
}

}  // namespace
}  // namespace vmreport
