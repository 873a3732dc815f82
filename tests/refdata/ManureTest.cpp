/*
 * Checks two readers that list fertilisers of a year and also answer for one chosen entry. Writing
 * the key selects an entry of the list, and the getters then give its values; a key that is not in
 * the list gives zeros. The filters are tested through the lists, with one unsuitable row for each
 * reason to be left out.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmGEVergaerProdukte.h"
#include "refdata/clsvmHofduenger.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

/// The values of a list's column, joined by blanks.
std::string column(Recordset rows, const char* name) {
  // The blank goes in front of a value once the text is no longer empty, so the result has none at
  // its end.
  std::string result;
  for (Recordset& row : rows) result += (result.empty() ? "" : " ") + toText(row[name]);
  return result;
}

TEST(Manure, CountsWhereItIsNotInAStore) {
  // Slurry has no store, and Dung lies in an object numbered 9999, which does not count as one;
  // both are listed. Outside also exists in 2025 and must not list Dung twice. The other rows fail
  // for one reason each: a real store, a deleted store, no amount, a deleted row, or variant 2.
  const FarmFixture fixture(R"(
    [vmGEObjekt]
    vmGEObjektID | Betriebsjahr | ObjektNr | deleted
    Pit          | 2026         | 12       |
    Outside      | 2025         | 9999     |
    Outside      | 2026         | 9999     |
    Gone         | 2026         | 9999     | true

    [vmHofduenger Betriebsjahr=2026]
    ObjektID | Variante | Grube   | MengeTotal | Typ | Einheit | Gehalt_NGes | Gehalt_NGes_Manuell | Gehalt_P | Gehalt_P_Manuell | Ausnutzung_Ackerbau | Ausnutzung_Nachwirkung | deleted
    Slurry   | 1        |         | 800        | 1   | 2       | 0           | 4.2                 | 1.8      | 2                | 60                  | 10                     |
    Dung     | 1        | Outside | 90         | 2   | 3       |             |                     |          |                  |                     |                        | false
    Stored   | 1        | Pit     | 50         | 1   | 2       | 4           |                     |          |                  |                     |                        |
    Lost     | 1        | Gone    | 50         | 1   | 2       | 4           |                     |          |                  |                     |                        |
    Empty    | 1        |         | 0          | 1   | 2       | 4           |                     |          |                  |                     |                        |
    Deleted  | 1        |         | 50         | 1   | 2       | 4           |                     |          |                  |                     |                        | true
    Planned  | 2        |         | 50         | 1   | 2       | 4           |                     |          |                  |                     |                        |
  )");
  clsvmHofduenger manure(Farm{fixture.farm, 2026, 1, Deutsch});
  // Going through one copy to its end must not use up the list for the next.
  for (int call = 0; call < 2; ++call) {
    SCOPED_TRACE(call);
    EXPECT_EQ(column(manure.CloneRS(), "ObjektID"), "Slurry Dung");
  }
  EXPECT_EQ(column(manure.CloneRS(), "P2O5Gehalt"), "1.8 0");
  EXPECT_EQ(column(manure.CloneRS(), "ProzentAckerbau"), "0.6 0");

  manure.ObjektID("Slurry");
  // The stored nitrogen is 0, so the value entered by hand is taken. Phosphate has 1.8 and keeps
  // it, although 2 was entered.
  EXPECT_EQ(manure.NgesGehalt(), 4.2) << "entered by hand";
  EXPECT_EQ(manure.P2O5Gehalt(), 1.8);
  // The share for arable land is turned from percent into a fraction, 60 into 0.6, but the
  // after-effect stays at 10.
  EXPECT_EQ(manure.Prozent_Ackerbau(), 0.6);
  EXPECT_EQ(manure.Nachwirkung(), 10);
  EXPECT_EQ(manure.Menge(), 800);
  EXPECT_EQ(manure.Einheit(), 2);
  manure.ObjektID("Stored");
  EXPECT_EQ(manure.NgesGehalt(), 0) << "not that of the manure before";
  EXPECT_EQ(manure.Einheit(), 0);
}

TEST(DigestionProducts, AreThoseDeliveredInTheYear) {
  // Solid has a row of 2026 with no amount and a row of 2025 with one. Neither qualifies, so the
  // product is missing from the list.
  const FarmFixture fixture(R"(
    [vmGEZuWegfuhrVergaerungsprodukte SollIst=1]
    Betriebsjahr | ProduktID | Menge | NgesGehalt | NverfGehalt | Mengeneinheit
    2026         | Liquid    | 40    | 5.5        |             | 10
    2026         | Liquid    | 20    | 5.1        | 2           | 10
    2026         | Solid     | 0     | 7          | 1           | 11
    2025         | Solid     | 10    | 7          | 1           | 11
  )");
  clsvmGEVergaerProdukte products(Farm{fixture.farm, 2026, 1, Deutsch});
  for (int call = 0; call < 2; ++call) {
    SCOPED_TRACE(call);
    EXPECT_EQ(column(products.CloneRS(), "NgesGehalt"), "5.5 5.1");
  }
  products.ProduktID("Liquid");
  // Of the two Liquid rows the first answers for the product as a whole. Its second content is
  // empty and gives 0; the 2 of the other row is not borrowed.
  EXPECT_EQ(products.NgesGehalt(), 5.5);
  EXPECT_EQ(products.NverfGehalt(), 0);
  EXPECT_EQ(products.Einheit(), 10);
  products.ProduktID("Solid");
  EXPECT_EQ(products.NgesGehalt(), 0);
}

}  // namespace
}  // namespace vmreport
