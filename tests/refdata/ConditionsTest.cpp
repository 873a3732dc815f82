/*
 * Puts the SQL fragments that the helpers return into complete SELECT statements and runs them on
 * the tables of a fixture. Each statement aliases its result as Found, and the rows are joined
 * into one text with commas, so a single comparison checks which rows matched, how often and in
 * what order.
 */
#include "refdata/Conditions.h"

#include <gtest/gtest.h>

#include "frame/Farm.h"
#include "platform/Dates.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

std::string names(Recordset rows) {
  std::string all;
  for (Recordset& row : rows) all = AppendToList(std::move(all), row.text("Found"), ",");
  return all;
}

TEST(Conditions, APeriodHoldsItsFirstAndLastDayWhole) {
  const FarmFixture fixture("");
  Recordset measures = Recordset::table(*fixture.farm, "vmMassnahme");
  measures.Add({{"vmMassnahmeID", "before"}, {"MassnahmeDatum", makeDate(2026, 2, 28, 23, 59, 59)}});
  measures.Add({{"vmMassnahmeID", "first"}, {"MassnahmeDatum", makeDate(2026, 3, 1)}});
  measures.Add({{"vmMassnahmeID", "last"}, {"MassnahmeDatum", makeDate(2026, 3, 31, 23, 59, 59)}});
  measures.Add({{"vmMassnahmeID", "after"}, {"MassnahmeDatum", makeDate(2026, 4, 1)}});
  measures.Add({{"vmMassnahmeID", "undated"}});
  // The bounds travel as the parameters from and to. Sorting by date ties the expected text to the
  // dates and not to the order in which the rows were added.
  const auto between = [&](Value from, Value to) {
    return names(Farm{fixture.farm}.rows("SELECT vmMassnahmeID AS Found FROM vmMassnahme WHERE " +
                                             inPeriod("MassnahmeDatum") + " ORDER BY MassnahmeDatum",
                                         {{"from", from}, {"to", to}}));
  };
  EXPECT_EQ(between(makeDate(2026, 3, 1), makeDate(2026, 3, 31)), "first,last");
  // The time of day in a bound has no effect: a start at 14:00 still finds the row at midnight on
  // 1 March, and an end at 14:00 the one at 23:59:59 on the 31st.
  EXPECT_EQ(between(makeDate(2026, 3, 1, 14), makeDate(2026, 3, 31, 14)), "first,last");
  EXPECT_EQ(between("1.3.2026", "31.3.2026"), "first,last");
  // A Null bound matches no row; it does not leave the period open.
  EXPECT_EQ(between(makeDate(2026, 3, 1), Null), "");
}

TEST(Conditions, ARecordCountsOnceWithTwoNamesOrNone) {
  const FarmFixture fixture(R"(
    [vmProdukt GueltigAbJahr=2020]
    ProduktID | ProduktNr | Mengeneinheit | GueltigBisJahr
    A         | 1         | 6             | 2026
    B         | 2         | 10            | 2025
    [vmProduktBezeichnung]
    ProduktID | Sprache | Bezeichnung
    A         | 1       | Kalk
    A         | 1       | Kalk
    B         | 2       | Urée
    [vmProduktBetrieb]
    ProduktBetriebID | ProduktNr
    a                | 1
    b                | 2
    [vmProduktBetriebBezeichnung Sprache=1]
    ProduktBetriebID | Bezeichnung | deleted
    a                | Mein Kalk   | false
    b                | Harnstoff   | true
    [vmEigenschaft Typ=10 Sprache=1 GueltigAbJahr=2020]
    Elementcode | Text       | GueltigBisJahr
    6           | Kilogramm  | 2026
    10          | Dezitonnen | 2025
  )");
  const auto found = [&](const std::string& name, const std::string& from) {
    return names(Farm{fixture.farm, 2026, 1, Deutsch}.rows("SELECT " + name + " AS Found FROM " + from +
                                                           " ORDER BY product.ProduktNr"));
  };
  // Product A has two equal names and must still give one row, where a plain join would give
  // Kalk,Kalk. B has a name in language 2 alone, so its ProduktNr stands in.
  EXPECT_EQ(found(nameOfProduct("product"), "vmProdukt AS product"), "Kalk,2");
  EXPECT_EQ(found(nameOfOwnProduct("product"), "vmProduktBetrieb AS product"), "Mein Kalk,2");
  // Code 10 ended in 2025 and the farm's year is 2026, so the bare code is shown.
  EXPECT_EQ(found(nameOfCode(Codefamilie::Einheiten, "product.Mengeneinheit"), "vmProdukt AS product"),
            "Kilogramm,10");
  EXPECT_EQ(found("ProduktNr",
                  "vmProduktBetrieb AS product WHERE " + inCatalogue("product", "vmProdukt", "ProduktNr")),
            "1");
}

}  // namespace
}  // namespace vmreport
