/*
 * Checks the readers for products: master data, names, contents, prices and structures. Most of
 * them read either the farm's own products or the shared catalogue, and the caller chooses with
 * ProduktTabelle before asking. The two sides are linked by the product number, 7 for both O'1 and
 * C1. Prices also depend on the farm's yearly record, which tells whether it is organic. Missing
 * or deleted data gives 0 or an empty text, except that a product without a name row is shown with
 * its key.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktBezeichnung.h"
#include "refdata/clsvmProduktEigenschaft.h"
#include "refdata/clsvmProduktPreis.h"
#include "refdata/clsvmProduktstruktur.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

/// The farm's products O… and the catalogue's C…
class Products : public testing::Test {
 protected:
  // Number 7 belongs to C1 and to Old, whose years do not overlap, so a lookup by number has to
  // respect the year. The quote in O'1 tests that keys reach the queries unchanged. Each of the
  // farm's tables with a deletion mark also holds a deleted row.
  const OpenedFarm fixture{R"(
    [vmProduktBetrieb]
    ProduktBetriebID | ProduktNr | Mengeneinheit | Sperrfrist | Sperrfrist2 | IstHofdünger | deleted
    O'1              | 7         | 3             | 14         | 21          | true         |
    O2               | 8         |               |            |             | false        | false
    Sold             | 9         | 3             | 14         | 21          | true         | true

    [vmProdukt]
    ProduktID | ProduktNr | Mengeneinheit | Sperrfrist | Sperrfrist 2 | VergaerungsproduktFluessigFest | StandardErtrag | GFCodeSuisseBilanz | GueltigAbJahr | GueltigBisJahr
    C1        | 7         | 4             | 28         | 35           | 2                              | 85.5           | 11                 | 2020          | 2026
    Old       | 7         | 5             |            |              | 0                              | 60             | 12                 | 2010          | 2019

    [vmProduktBetriebBezeichnung]
    ProduktBetriebID | Sprache | Bezeichnung | deleted
    O'1              | 1       | Vollgülle   |
    O2               | 1       |             |
    Sold             | 1       | Mist        | true

    [vmProduktBezeichnung]
    ProduktID | Sprache | Bezeichnung
    C1        | 1       | Gärgülle

    [vmProduktBetriebEigenschaft EigenschaftTyp=340]
    ProduktBetriebID | EigenschaftElement | Wert | deleted
    O'1              | 1                  | 5    |
    O'1              | 20                 | 60   |
    O2               | 1                  | 27   |
    O2               | 2                  |      |
    O2               | 16                 | 25   |
    Sold             | 1                  | 4    | true

    [vmProduktEigenschaft EigenschaftTyp=340 EigenschaftElement=2 GueltigAbJahr=2020]
    ProduktID | Wert | GueltigBisJahr
    C1        | 1.5  | 2026
    Old       | 1.8  | 2025

    [vmProduktBetriebPreis]
    ProduktBetriebID | Preistyp | Marktpreis | Richtpreis | deleted
    O'1              | 1        | 12.35      | 10         |
    O'1              | 3        | 20.5       | 0          |
    O2               | 1        |            | 7          |
    Sold             | 1        | 9          | 9          | true

    [vmProduktPreis Preistyp=1]
    ProduktID | Marktpreis
    C1        | 3.1

    [vmBetrieb]
    Rechnungsjahr | Produktionsform | deleted
    2025          | 1               |
    2026          | 3               |
    2027          | 1               | true

    [vmProduktstruktur]
    Typ | Elementcode | ProduktNr | Path
    470 | 5           | 7         | 1.5
    470 | 5           | 8         |
    475 | 10          | 7         | 1.10
    475 | 20          | 7         | 2.20.3
  )"};
  // This takes the fixture's connection and therefore has to be declared after it.
  const Farm farm{fixture.farm, 2026, 1, Deutsch};

  // Builds a reader for the farm with its table already chosen, which most of the readers need
  // before they can answer.
  template <class Reader>
  Reader reader(Byte table) const {
    Reader reader(farm);
    reader.ProduktTabelle(table);
    return reader;
  }
};

TEST_F(Products, HaveMasterDataInTheChosenTable) {
  const struct {
    Byte table;
    const char* product;
    std::int32_t unit, waiting, waiting2;
    bool manure;
  } cases[] = {
      {TBL_BETRIEB, "O'1", 3, 14, 21, true}, {TBL_BETRIEB, "O2", 0, 0, 0, false},
      {TBL_BETRIEB, "Sold", 0, 0, 0, false}, {TBL_BETRIEB, "C1", 0, 0, 0, false},
      {TBL_SHARED, "C1", 4, 28, 35, false},  {TBL_SHARED, "Old", 5, 0, 0, false},
      {TBL_SHARED, "", 0, 0, 0, false},
  };
  const ErrorWatch errors;
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.product);
    const auto products = reader<clsvmProdukt>(expected.table);
    EXPECT_EQ(products.Mengeneinheit(expected.product), expected.unit);
    EXPECT_EQ(products.Sperrfrist(expected.product), expected.waiting);
    EXPECT_EQ(products.Sperrfrist2(expected.product), expected.waiting2);
    EXPECT_EQ(products.IstHofduenger(expected.product), expected.manure);
  }
  // A product that is not found is no error. This has to be checked before the next call, which
  // sets off the same watch.
  EXPECT_FALSE(errors.trapped());
  EXPECT_EQ(clsvmProdukt(farm).Mengeneinheit("O'1"), 0);
  EXPECT_TRUE(errors.trapped()) << "no table was chosen";
}

TEST_F(Products, OfTheCatalogueAreValidInTheirYears) {
  const clsvmProdukt products(farm);
  // No table is chosen here, since these lookups go to the catalogue in either case. They do
  // respect the years: number 7 gives C1 and not Old, and Old itself gives 0.
  EXPECT_EQ(products.ProdID(7), "C1");
  EXPECT_EQ(products.ProdNr("C1"), 7);
  EXPECT_EQ(products.StandardErtrag("C1"), 85.5);
  EXPECT_EQ(products.GFCodeSuisseBilanz("C1"), 11);
  EXPECT_TRUE(products.IstVergärungsprodukt("C1"));
  EXPECT_EQ(products.ProdNr("Old"), 0);
  EXPECT_EQ(products.StandardErtrag("Old"), 0);
  EXPECT_FALSE(products.IstVergärungsprodukt("Old"));
}

TEST_F(Products, WithoutANameAreShownWithTheirId) {
  const auto own = reader<clsvmProduktBezeichnung>(TBL_BETRIEB);
  EXPECT_EQ(own.GetBezeichnung("O'1"), "Vollgülle");
  // O2 has a row with an empty name, which is shown as it is. The key stands in where no row
  // remains, as for the deleted one of Sold or for a language without a translation.
  EXPECT_EQ(own.GetBezeichnung("O2"), "");
  EXPECT_EQ(own.GetBezeichnung("Sold"), "Sold");
  EXPECT_EQ(own.GetBezeichnung(""), "");
  auto catalogue = reader<clsvmProduktBezeichnung>(TBL_SHARED);
  EXPECT_EQ(catalogue.GetBezeichnung("C1"), "Gärgülle");
  catalogue.Sprache(Francaise);
  EXPECT_EQ(catalogue.GetBezeichnung("C1"), "C1");
}

TEST_F(Products, HaveContents) {
  const auto own = reader<clsvmProduktEigenschaft>(TBL_BETRIEB);
  EXPECT_EQ(own.Gehalt(Codefamilie::Produktgehalte, 1, "O2"), 27);
  EXPECT_EQ(own.Gehalt(Codefamilie::Produktgehalte, 2, "O2"), 0);
  EXPECT_EQ(own.Gehalt(Codefamilie::Produktgehalte, 1, "Sold"), 0);
  // Element 1 holds the 5 and element 20 the 60 percent, which makes 3. There is no element 21, so
  // the full 5 counts. O2 is not manure: its element 16 is returned directly, whatever share is
  // asked for.
  EXPECT_EQ(own.NverfGehalt("O'1", 20), 3) << "60 percent of 5";
  EXPECT_EQ(own.NverfGehalt("O'1", 21), 5) << "manure without a share";
  EXPECT_EQ(own.NverfGehalt("O2", 20), 25) << "any other product";
  const auto catalogue = reader<clsvmProduktEigenschaft>(TBL_SHARED);
  EXPECT_EQ(catalogue.Gehalt(Codefamilie::Produktgehalte, 2, "C1"), 1.5);
  // This row ended in 2025, so unlike the master data a content is bound to its years.
  EXPECT_EQ(catalogue.Gehalt(Codefamilie::Produktgehalte, 2, "Old"), 0);
}

TEST_F(Products, CostWhatAnOrganicFarmPays) {
  const struct {
    std::int16_t year;
    Byte field;
    const char* product;
    Byte table, type;
    double price;
  } cases[] = {
      {2026, 1, "O'1", TBL_DEFAULT, EPT_DEFAULT, 20.5},
      {2025, 1, "O'1", TBL_DEFAULT, EPT_DEFAULT, 12.35},
      {2026, 2, "O'1", TBL_DEFAULT, EPT_DEFAULT, 10},
      {2026, 1, "O'1", TBL_DEFAULT, EPT_NORMAL, 12.35},
      {2026, 1, "O'1", TBL_DEFAULT, 2, 0},
      {2026, 1, "O2", TBL_DEFAULT, EPT_DEFAULT, 0},
      {2026, 1, "Sold", TBL_DEFAULT, EPT_NORMAL, 0},
      {2026, 1, "C1", TBL_SHARED, EPT_DEFAULT, 3.1},
      {2026, 0, "O'1", TBL_DEFAULT, EPT_DEFAULT, 0},
      {0, 1, "O'1", TBL_DEFAULT, EPT_DEFAULT, 20.5},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.product << " in " << expected.year);
    clsvmProduktPreis prices(farm);
    prices.Betriebsjahr(expected.year);
    prices.ProduktFeld(expected.field);
    prices.Preistyp(expected.year == 2025 ? EPT_BIO
                                          : EPT_NORMAL);  // what the farm is not; it changes no price
    EXPECT_EQ(prices.getPreisEx(expected.product, expected.table, expected.type), toCurrency(expected.price));
  }
}

TEST_F(Products, CostAHostWithoutAYearWhatTheFarmPaysInItsNewest) {
  // The global year is 0 and the reader gets no Farm, so the year has to come from the farm's own
  // records, as for a host that sets nothing but the connection.
  gBetriebsjahr = 0;
  clsvmProduktPreis prices;
  prices.VelmoraDB(fixture.farm);
  prices.ProduktFeld(1);
  EXPECT_EQ(prices.getPreisEx("O'1"), toCurrency(20.5));

  gBetriebsjahr = 2025;
  // The product is kept from the call before. The new global year has no effect until the
  // connection is written again; then 2025 applies, with the normal price of 12.35.
  EXPECT_EQ(prices.Preis(), toCurrency(20.5)) << "the farm is asked once for a connection";
  prices.VelmoraDB(fixture.farm);
  EXPECT_EQ(prices.Preis(), toCurrency(12.35));
}

TEST_F(Products, OnlyPricesKeepTheirTableWhenNoneIsChosen) {
  auto prices = reader<clsvmProduktPreis>(TBL_SHARED);
  // For prices the default leaves the earlier choice alone, so C1 is still found in the catalogue.
  prices.ProduktTabelle(TBL_DEFAULT);
  prices.ProduktFeld(1);
  prices.ProdBetrID("C1");
  EXPECT_EQ(prices.Preis(), toCurrency(3.1));

  for (const Byte none : {0, 3}) {
    auto products = reader<clsvmProdukt>(TBL_SHARED);
    products.ProduktTabelle(none);
    const ErrorWatch errors;
    EXPECT_EQ(products.ProdNr("C1"), 7) << "always from the catalogue";
    // An empty key is answered before the table matters, so it sets off no error. A real key needs
    // a table and does.
    EXPECT_EQ(products.Mengeneinheit(""), 0);
    EXPECT_FALSE(errors.trapped());
    EXPECT_EQ(products.Mengeneinheit("C1"), 0);
    EXPECT_TRUE(errors.trapped());
  }
}

TEST_F(Products, StandInStructures) {
  const clsvmProduktstruktur structures(farm);
  // The type is the second group of the path, 5 in 1.5. Product 8 has the same element but an
  // empty path and gives 0, which shows that the element is not what is returned.
  EXPECT_EQ(structures.Spritzmitteltyp(7), 5);
  EXPECT_EQ(structures.Spritzmitteltyp(8), 0);
  EXPECT_EQ(structures.Spritzmitteltyp(99), 0);
  EXPECT_TRUE(structures.IstVorhanden(Codefamilie{475}, 20, 7));
  EXPECT_FALSE(structures.IstVorhanden(Codefamilie{475}, 20, 8));
  // The product is given by its key, which leads to number 7 and its paths. In 2.20.3 the second
  // group is 20 and the third is 3.
  EXPECT_TRUE(structures.IstVorhandenInPath(Codefamilie{475}, "O'1", 2, 20));
  EXPECT_FALSE(structures.IstVorhandenInPath(Codefamilie{475}, "O'1", 3, 20));
  // The path 1.10 has no third group, and a missing group counts as 0. That needs a row to begin
  // with: Sold is deleted and gives false even when asked for 0.
  EXPECT_TRUE(structures.IstVorhandenInPath(Codefamilie{475}, "O'1", 3, 0));
  EXPECT_FALSE(structures.IstVorhandenInPath(Codefamilie{475}, "Sold", 1, 0));
}

}  // namespace
}  // namespace vmreport
