/*
 * Checks lookups in the code tables by year and language, the classing of measured values into
 * intervals, and the links between code types. Each test writes its own rows with a fixture and
 * asks an object created for one farm, year and language. Lookups that find nothing answer with
 * empty text or 0, while Intervall answers "C". The order of the rows matters in the interval
 * tests, since the first match wins.
 */
#include <gtest/gtest.h>

#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmEigenschaftStrukt.h"
#include "support/FarmFixture.h"

namespace vmreport {
namespace {

using Codes = clsvmEigenschaft;

TEST(Codes, AnswerForTheYearAndLanguage) {
  const FarmFixture fixture(R"(
    [vmEigenschaft Typ=10 GueltigAbJahr=2020 GueltigBisJahr=2026]
    Elementcode | Sprache | Kurztext | Text       | Wert | Bezugstyp | Bezugselementcode | Sequenznummer
    0           | 1       | -        | keine      | 1    |           |                   |
    1           | 1       | kg       | Kilogramm  | 0.25 | 10        | 2                 | 7
    1           | 2       |          | kilogramme |      |           |                   |
    2           | 1       | t        | Tonne      |      |           |                   |
  )");
  // Both bounds of the validity are included: 2020 and 2026 answer, 2019 and 2027 don't. Texts
  // come from the requested language alone, while numbers may come from another one: Italian has
  // no row for element 1 and still gets 0.25 and 7. French has a row with these columns empty, and
  // that row decides, so it gets 0. Element 0 counts as no element, although it is stored with a
  // text and a value.
  const struct {
    std::int16_t year, language;
    std::int32_t element;
    std::string shortText, text, referenceText;
    double value;
    std::int32_t sequence;
  } cases[] = {
      {2020, Deutsch, 1, "kg", "Kilogramm", "Tonne", 0.25, 7},
      {2026, Deutsch, 1, "kg", "Kilogramm", "Tonne", 0.25, 7},
      {2026, Francaise, 1, "", "kilogramme", "", 0, 0},
      {2026, Italiano, 1, "", "", "", 0.25, 7},
      {2027, Italiano, 1, "", "", "", 0, 0},
      {2026, Deutsch, 2, "t", "Tonne", "", 0, 0},
      {2019, Deutsch, 1, "", "", "", 0, 0},
      {2027, Deutsch, 1, "", "", "", 0, 0},
      {2026, Deutsch, 0, "", "", "", 0, 0},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.year << ", " << expected.language << ", "
                                    << expected.element);
    const Codes codes({fixture.farm, expected.year, 1, expected.language});
    EXPECT_EQ(codes.GetText(Codefamilie::Einheiten, expected.element, Codes::Kurztext), expected.shortText);
    EXPECT_EQ(codes.GetText(Codefamilie::Einheiten, expected.element, Codes::Text), expected.text);
    EXPECT_EQ(codes.GetText(Codefamilie::Einheiten, expected.element, Codes::Wert), "") << "no text column";
    EXPECT_EQ(codes.GetBezugselementText(Codefamilie::Einheiten, expected.element, Codes::Text),
              expected.referenceText);
    EXPECT_EQ(codes.GetWert(Codefamilie::Einheiten, expected.element, Codes::Wert), expected.value);
    EXPECT_EQ(codes.GetBezugselement(Codefamilie::Einheiten, expected.element, Codes::Sequenznummer),
              expected.sequence);
  }
}

// The value 1.5 lies in both A and B; A wins by standing first, although its Elementcode 9 is the
// higher one. Row X has no upper bound and takes no part, so 3 falls through to "C" with an empty
// description, like -1. A matching row without texts gives "0" for both, as for the value 4.
TEST(Codes, IntervalsIncludeTheirBoundsAndTheFirstStoredWins) {
  const FarmFixture fixture(R"(
    [vmEigenschaft Typ=338 Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
    Elementcode | Kurztext | Text    | Wert | Wert2
    9           | A        | arm     | 0    | 1.5
    1           | B        | mässig  | 1.5  | 2.5
    2           | X        | offen   | 3    |
    3           |          | ""      | 4    | 5
  )");
  const Codes codes({fixture.farm, 2026, 1, Deutsch});
  const struct {
    double value;
    std::string name, description;
  } cases[] = {{0, "A", "arm"}, {1.5, "A", "arm"}, {2.5, "B", "mässig"},
               {3, "C", ""},    {-1, "C", ""},     {4, "0", "0"}};
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.value);
    EXPECT_EQ(codes.Intervall(Codefamilie::Versorgungsklassen, expected.value), expected.name);
    EXPECT_EQ(codes.IntervallBeschreibung(Codefamilie::Versorgungsklassen, expected.value),
              expected.description);
  }
}

// The class must not change with the language of the report. In 2026 the French row for A has
// expired, D exists in German only and Italian has no rows at all, yet 1 is A and 3 is D in all
// three.
TEST(Codes, IntervalsClassifyAlikeInEveryLanguage) {
  const FarmFixture fixture(R"(
    [vmEigenschaft Typ=338 GueltigAbJahr=1990]
    Elementcode | Sprache | Kurztext | Text     | Wert | Wert2 | GueltigBisJahr
    1           | 1       | A        | arm      | 0    | 1.5   | 2099
    2           | 1       | B        | mässig   | 1.5  | 2.5   | 2099
    4           | 1       | D        | Vorrat   | 2.5  | 4     | 2099
    1           | 2       | A        | pauvre   | 0    | 1.5   | 2025
    2           | 2       | B        | médiocre | 1.5  | 2.5   | 2099
  )");
  const std::pair<double, const char*> cases[] = {{1, "A"},   {1.5, "A"}, {2, "B"},
                                                  {2.5, "B"}, {3, "D"},   {5, "C"}};
  for (const eSprache language : {Deutsch, Francaise, Italiano}) {
    const Codes codes({fixture.farm, 2026, 1, language});
    for (const auto& [value, name] : cases)
      EXPECT_EQ(codes.Intervall(Codefamilie::Versorgungsklassen, value), name) << value << " in " << language;
    // The description, unlike the class, is not borrowed from another language, so it stays empty
    // outside German.
    EXPECT_EQ(codes.IntervallBeschreibung(Codefamilie::Versorgungsklassen, 1),
              language == Deutsch ? "arm" : "");
  }
}

// Kurztext and Zusatztext hold the range of the clay content, Wert and Wert2 that of the humus
// content, and both must fit. With humus 2.5, clay 9.9 leads to the third row and clay 10 to the
// fourth. The first row would cover every humus value used here, but its "?" is no number, so it
// is passed over.
TEST(Codes, HumusClassesDependOnTheClayContent) {
  const FarmFixture fixture(R"(
    [vmEigenschaft Typ=333 Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
    Elementcode | Kurztext | Zusatztext | Wert | Wert2 | Text
    1           | ?        |            | 0    | 99    | unlesbar
    2           | 0        | 9.9        | 0    | 1.9   | leicht, humusarm
    3           | 0        | 9.9        | 2    | 5     | leicht, humos
    4           | 10       | 30         | 0    | 2.9   | schwer, humusarm
  )");
  const Codes codes({fixture.farm, 2026, 1, Deutsch});
  EXPECT_EQ(codes.IntervallHumusgehaltBeschreibung(Codefamilie::Humusklassen, 2.5, 9.9), "leicht, humos");
  EXPECT_EQ(codes.IntervallHumusgehaltBeschreibung(Codefamilie::Humusklassen, 2.5, 10), "schwer, humusarm");
  EXPECT_EQ(codes.IntervallHumusgehaltBeschreibung(Codefamilie::Humusklassen, 4, 20), "");
  // Zero is taken as no measurement, although the fourth row starts at 0 and its clay range
  // includes 20.
  EXPECT_EQ(codes.IntervallHumusgehaltBeschreibung(Codefamilie::Humusklassen, 0, 20), "") << "not measured";
}

TEST(Codes, LinksLeadToTheLowestElement) {
  const FarmFixture fixture(R"(
    [vmEigenschaftStruktur Typ=906 Bezugstyp=905 Bezugselementcode=3]
    RecordType  | Elementcode | Zusatzcode | GueltigAbJahr | GueltigBisJahr
    KUH'S       | 30          | 7          | 2026          | 2026
    KUH'S       | 20          |            | 2026          | 2026
    KUH'S       | 10          |            | 2020          | 2025
    ANDERE      | 5           |            | 2020          | 2099
  )");
  clsvmEigenschaftStrukt link({fixture.farm, 2026, 1, Deutsch});
  // Without any key set the answer is 0, not some row of the table.
  EXPECT_EQ(link.Elementcode(), 0);
  link.RecordType("KUH'S");
  link.Typ(Codefamilie::Bilanzkategorien);
  link.Bezugstyp(Codefamilie::Unterkategorien);
  link.Bezugselementcode(3);
  // Of the rows for KUH'S, 10 expired in 2025, which leaves 30 and 20, and the lower one wins
  // although it is stored second. Element 5 would be lower still but belongs to another
  // RecordType. The apostrophe in the key has to survive the query.
  EXPECT_EQ(link.Elementcode(), 20);
  // An additional code narrows the search from the next call on: 7 leaves just element 30, and 8
  // fits no row.
  link.ZusatzCode(7);
  EXPECT_EQ(link.Elementcode(), 30);
  link.ZusatzCode(8);
  EXPECT_EQ(link.Elementcode(), 0);
}

TEST(Codes, AFailedLookupIsEmptyAndToldInTheLastError) {
  const ErrorWatch watch;
  // A default-constructed object has no database. The lookups don't throw but answer as if nothing
  // had been found, "C" included, so a caller can tell the failure from a missing row only by
  // gLastError.
  EXPECT_EQ(Codes().GetText(Codefamilie::Einheiten, 1, Codes::Text), "");
  EXPECT_EQ(Codes().Intervall(Codefamilie::Versorgungsklassen, 1), "C");
  EXPECT_TRUE(watch.trapped());
  EXPECT_EQ(gLastError, "No database was given");
}

}  // namespace
}  // namespace vmreport
