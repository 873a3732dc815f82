/*
 * Checks the readers that answer questions about crops and their varieties from fixture tables. A
 * reader gets a connection, a year, a number and a language, then either takes the crop as an
 * argument or keeps it from a setter until the next one is written. The cases centre on what is
 * answered when a row is missing, out of its years, deleted or empty: zero, false or an empty
 * text.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmKulturBezeichnung.h"
#include "refdata/clsvmKulturEigenschaft.h"
#include "refdata/clsvmKultursorte.h"
#include "refdata/clsvmKultursorteEigensc.h"
#include "refdata/clsvmKulturstruktur.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

TEST(Crops, StandBelowTheElementsOfAStructure) {
  // Crop 513 stands in two rows, so a lookup has to consider both. The parcel key P'1 holds a
  // quote, which must reach the query as part of the value.
  const FarmFixture fixture(R"(
    [vmKulturstruktur Typ=435]
    KulturNr | Elementcode | ReihenfolgeNr | Path     | GueltigAbJahr | GueltigBisJahr
    513      | 103         | 2             | 1.10.103 | 2020          | 2026
    513      | 24          | 1             | 1.24     | 2020          | 2026
    601      | 23          | 5             | 1        | 2020          | 2025
    602      | 23          | 5             |          | 2020          | 2026
    603      | 23          |               | 1.115.7  | 2020          | 2026

    [vmGEParzelleKultur]
    vmGEParzelleKulturID | vmParzelleID | KulturTyp | KulturNr
    a                    | P'1          | 3         | 513
    b                    | P2           | 2         | 513
  )");
  clsvmKulturstruktur structure({fixture.farm, 2026, 1, Deutsch});
  EXPECT_TRUE(structure.IstVorhanden(Codefamilie::Fruchtfolge, 103, 513));
  EXPECT_TRUE(structure.IstVorhanden(Codefamilie::Fruchtfolge, 24, 513));
  EXPECT_FALSE(structure.IstVorhanden(Codefamilie::Fruchtfolge, 23, 601)) << "ended the year before";

  // Both parcels grow crop 513, which stands below element 24. What separates them is KulturTyp, 3
  // on P'1 and 2 on P2.
  EXPECT_TRUE(structure.IstParzelleDuengbar(Codefamilie::Fruchtfolge, 24, "P'1"));
  EXPECT_FALSE(structure.IstParzelleDuengbar(Codefamilie::Fruchtfolge, 24, "P2")) << "only a catch crop";

  // The last two arguments are a position in the path, counted from 1, and the group expected
  // there. In 1.10.103 the second group is 10, in 1.24 it is 24; 1 is found at the first position
  // and so not at the second.
  EXPECT_TRUE(structure.IstVorhandenInPath(Codefamilie::Fruchtfolge, 513, 2, 10));
  EXPECT_TRUE(structure.IstVorhandenInPath(Codefamilie::Fruchtfolge, 513, 2, 24)) << "the other row";
  EXPECT_FALSE(structure.IstVorhandenInPath(Codefamilie::Fruchtfolge, 513, 2, 1));
  // Neither path has a fifth group, and a group that is absent compares as 0.
  EXPECT_TRUE(structure.IstVorhandenInPath(Codefamilie::Fruchtfolge, 513, 5, 0))
      << "beyond the end of the path";

  const struct {
    std::int32_t crop;
    // The first group is the one after the leading number: 10 in 1.10.103 and 115 in 1.115.7. An
    // empty path or an empty order number gives 0, as crops 602 and 603 show. Crop 601 ended in
    // 2025 and gives zeros throughout.
    std::int16_t element, order, firstGroup;
  } places[] = {{513, 103, 2, 10}, {602, 23, 5, 0}, {603, 23, 0, 115}, {601, 0, 0, 0}, {0, 0, 0, 0}};
  structure.KulturstrukturTyp(Codefamilie::Fruchtfolge);
  for (const auto& expected : places) {
    SCOPED_TRACE(expected.crop);
    // One reader serves the whole list, so writing the crop has to replace the earlier answers;
    // otherwise 601 would still show the values of 603.
    structure.KulturNr(expected.crop);
    EXPECT_EQ(structure.Elementcode(), expected.element);
    EXPECT_EQ(structure.ReihenfolgeNr(), expected.order);
    EXPECT_EQ(structure.ErstePathGruppe(), expected.firstGroup);
  }
}

TEST(Crops, HaveNamesAndContents) {
  const FarmFixture fixture(R"(
    [vmKulturbezeichnung GueltigAbJahr=2020 GueltigBisJahr=2026]
    KulturNr | Sprache | Bezeichnung
    0        | 1       | keine
    513      | 1       | Winterweizen

    [vmKulturEigenschaft GueltigabJahr=2020 GueltigbisJahr=2026]
    Typ | Elementcode | KulturNr | Gehalt
    400 | 2           | 513      | 0.35
    400 | 3           | 513      |
  )");
  const Farm farm{fixture.farm, 2026, 1, Deutsch};
  EXPECT_EQ(clsvmKulturBezeichnung(farm).Kulturbezeichnung(513), "Winterweizen");
  // Number 0 has a row named keine, yet it means no crop here and gives an empty name.
  EXPECT_EQ(clsvmKulturBezeichnung(farm).Kulturbezeichnung(0), "");
  EXPECT_EQ(clsvmKulturBezeichnung({fixture.farm, 2026, 1, Francaise}).Kulturbezeichnung(513), "");
  // The literal is a float because 0.35 has no exact binary form, and the double 0.35 would differ
  // from the float.
  EXPECT_EQ(clsvmKulturEigenschaft(farm).Gehalt(Codefamilie{400}, 2, 513), 0.35F);
  EXPECT_EQ(clsvmKulturEigenschaft(farm).Gehalt(Codefamilie{400}, 3, 513), 0);
  EXPECT_EQ(clsvmKulturEigenschaft(farm).Gehalt(Codefamilie{400}, 2, 0), 0);
}

TEST(Crops, VarietiesShowTheTextOfTheParcelCrop) {
  const FarmFixture fixture(R"(
    [vmKultursorte Sprache=1 SorteGueltigAbJahr=2020 SorteGueltigBisJahr=2026]
    KulturNr | SortenNr | Bezeichnung
    524      | 3        | Agria

    [vmGEParzelleKultur]
    vmGEParzelleKulturID | Zusatz  | deleted
    early                | Früh    |
    sold                 | Früh    | true
    plain                |         | false
    blank                | ""      | false
  )");
  clsvmKultursorte variety({fixture.farm, 2026, 1, Deutsch});
  variety.KulturNr(524);
  const struct {
    std::int32_t variety;
    std::string parcelCrop, name;
  } cases[] = {
      {3, "", "Agria"},      {3, "early", "Agria, Früh"}, {3, "sold", "Agria"}, {3, "plain", "Agria"},
      {3, "blank", "Agria"}, {4, "early", "Früh"},        {4, "", ""}};
  for (const auto& expected : cases) {
    variety.SortenNr(expected.variety);
    variety.KulturID(expected.parcelCrop);
    EXPECT_EQ(variety.Sortenbezeichnung(), expected.name) << expected.variety << expected.parcelCrop;
  }
}

TEST(Crops, PotatoVarietiesAreMarkedInTheSharedDatabase) {
  const FarmFixture fixture(R"(
    [vmKultursorteEigenschaft KulturNr=524 SorteGueltigAbJahr=2020 SorteGueltigBisJahr=2026]
    SortenNr | Elementcode | Wert
    0        | 0           | 9
    1        | 0           | 3.5
    2        | 0           |
    3        | 1           | 4
  )");
  // This reader is given the shared database, unlike the others here, which get the farm's.
  clsvmKultursorteEigensc variety({fixture.shared, 2026, 1, Deutsch});
  variety.KulturNr(524);
  const struct {
    std::int32_t variety;
    bool isPotato;
    std::string value;
  } cases[] = {{0, false, "0"}, {1, true, "4"}, {2, true, "0"}, {3, false, "0"}};
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.variety);
    variety.SortenNr(expected.variety);
    EXPECT_EQ(variety.KartoffelSorteExist(), expected.isPotato);
    EXPECT_EQ(variety.Wert(), expected.value);
  }
}

}  // namespace
}  // namespace vmreport
