/*
 * Reads a small organic farm back through the public entity classes, one known row per class. The
 * fixture writes the tables into a temporary folder, sets the three database paths and opens them.
 * opened() then ties a fresh entity to that holder and gives it year and language, as an
 * application has to do before it asks for anything. The last test leaves year and language out
 * and checks that a price still follows the farm's form of production.
 */
#include <gtest/gtest.h>

#include "support/FarmFixture.h"
#include "support/TempFolder.h"
#include "vmreport.h"

// The public entity classes as an application uses them: through a clsDBAccess, and without a VMRC.

namespace vmreport {
namespace {

constexpr const char* organicFarm = R"(
[vmBetrieb]
Rechnungsjahr | Produktionsform
2026          | 3
[vmEigenschaftStruktur GueltigAbJahr=2020 GueltigBisJahr=2026]
RecordType | Typ | Elementcode | Bezugstyp | Bezugselementcode
GMF        | 911 | 2           | 906       | 150
[vmKultursorte SorteGueltigAbJahr=2020 SorteGueltigBisJahr=2026]
KulturNr | SortenNr | Sprache | Bezeichnung
524      | 1        | 1       | Agria
[vmKulturstruktur GueltigAbJahr=2020 GueltigBisJahr=2026]
Typ | Elementcode | KulturNr
435 | 11          | 524
[vmProduktBetrieb]
ProduktBetriebID | Sperrfrist
P1               | 14
[vmProduktBetriebBezeichnung]
ProduktBetriebID | Sprache | Bezeichnung
P1               | 1       | Hornmehl
[vmProduktBetriebEigenschaft]
ProduktBetriebID | EigenschaftTyp | EigenschaftElement | Wert
P1               | 340            | 1                  | 12
[vmProduktBetriebPreis]
ProduktBetriebID | Preistyp | Marktpreis
P1               | 1        | 90
P1               | 3        | 110
[vmTierGruppe]
TierGruppeNr | TierGruppenText
1            | Maststall
)";

struct EntityClasses : testing::Test {
  // The order matters: the files have to exist and the three paths have to be set before openDB
  // uses them.
  EntityClasses() {
    FarmFixture(organicFarm).save(folder.path);
    databases.pathDB(DBC_KVE, folder.path / "farm.db");
    databases.pathDB(DBC_SHARED, folder.path / "shared.db");
    databases.pathDB(DBC_RES, folder.path / "resource.db");
    EXPECT_TRUE(databases.openDB(DBC_ALL));
  }

  template <class Entity>
  Entity opened() const {
    Entity entity;
    entity.dbAccess(databases);
    entity.Betriebsjahr("2026");
    entity.Sprache(Deutsch);
    // Entities derived from ProductReader also choose their table of products, here the farm's
    // own. With if constexpr the call isn't compiled for the other entities.
    if constexpr (std::is_base_of_v<ProductReader, Entity>) entity.ProduktTabelle(TBL_BETRIEB);
    return entity;
  }

  // Declared before databases, so it is destroyed after them and outlives the open connections.
  const TempFolder folder;
  clsDBAccess databases;
};

TEST_F(EntityClasses, ReadTheFarmOfTheHolder) {
  const ErrorWatch errors;
  EXPECT_TRUE(opened<clsvmBetrieb>().IsBio());
  EXPECT_TRUE(opened<clsvmKulturstruktur>().IstVorhanden(Codefamilie::Fruchtfolge, 11, 524));
  EXPECT_EQ(opened<clsvmProdukt>().Sperrfrist("P1"), 14);
  EXPECT_EQ(opened<clsvmProduktBezeichnung>().GetBezeichnung("P1"), "Hornmehl");
  EXPECT_EQ(opened<clsvmProduktEigenschaft>().Gehalt(Codefamilie::Produktgehalte, 1, "P1"), 12);
  EXPECT_EQ(opened<clsvmTierGruppe>().TierGruppenName(1), "Maststall");

  // The setters give the key of the sought row: GMF, 911, 906 and 150. Elementcode() without an
  // argument then answers the 2 of that row.
  auto link = opened<clsvmEigenschaftStrukt>();
  link.RecordType("GMF");
  link.Typ(Codefamilie{911});
  link.Bezugstyp(Codefamilie{906});
  link.Bezugselementcode(150);
  EXPECT_EQ(link.Elementcode(), 2);

  auto variety = opened<clsvmKultursorte>();
  variety.KulturNr(524);
  variety.SortenNr(1);
  EXPECT_EQ(variety.Sortenbezeichnung(), "Agria");
  EXPECT_FALSE(errors.trapped()) << gLastError;
}

TEST_F(EntityClasses, TheHolderAloneTellsThePricesThatTheFarmIsOrganic) {
  gBetriebsjahr = 0;  // as before the first VMRC
  clsvmProduktPreis prices;
  prices.dbAccess(databases);
  prices.ProduktFeld(prices.Marktpreis);
  // P1 costs 90 under price type 1 and 110 under type 3. The farm has Produktionsform 3, so 110
  // shows that the holder was asked for it.
  EXPECT_EQ(toDouble(prices.getPreisEx("P1")), 110);
}

}  // namespace
}  // namespace vmreport
