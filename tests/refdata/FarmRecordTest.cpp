/*
 * Checks the reader of a farm's yearly record: its settings, their standards, its texts and its
 * livestock units. Built from a complete Farm, the reader has its record at once; otherwise
 * connection and year are written first and the language last, because writing the language is
 * what reads the record. What was read then stays until the language is written again, with IsBio
 * as the exception while nothing has been found.
 */
#include <gtest/gtest.h>

#include "platform/Dates.h"
#include "refdata/clsvmBetrieb.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

class FarmRecord : public testing::Test {
 protected:
  // The years differ on purpose: 2011 is nearly complete, 2012 leaves several settings empty, and
  // 2013 is deleted and must behave as if it were missing. The animal rows include an empty
  // category, one without a factor and one with SollIst 2.
  const OpenedFarm fixture{R"(
    [ReportTexte]
    Textnr | Text1
    200    | 1#2#3#4#5#6#7#Beratung:

    [vmBetrieb]
    Rechnungsjahr | Produktionsform | OffizielleZone | Gemeinde | Kanton | TierhalterGemeinschaft | Beratername | Düngungsplandatum | KGehaltFutter | FehlerbereichTSBilanz | Krippenverluste | MutterkuhTyp | Masttruten | ArbeitsteiligeKaninchenproduktion | LN   | deleted
    2011          | 1               | 2              |          |        |                        |             |                   |               | 5                     | 3.5             | 0            | 12         | 9                                 |      |
    2012          | 4               | 3              | 306      | 2      | 1                      | H. Berger   | 2012-03-05        | 0.25          | 7.5                   |                 | 3            |            | 9                                 | 22.5 |
    2013          | 3               | 3              |          |        |                        | H. Berger   |                   |               |                       |                 |              |            |                                   |      | true

    [vmGemeinde]
    BFSNummer | Gemeinde
    306       | Lyss

    [vmEigenschaft Sprache=1 GueltigAbJahr=2000 GueltigBisJahr=2099]
    Typ | Elementcode | Text                     | Wert
    62  | 1           | Tierhaltergemeinschaft   |
    90  | 2           | Bern                     |
    130 | 4           | Bio in Umstellung        |
    905 | 1           | Milchkühe                | 0.5

    [vmGETier]
    BetriebsJahr | SollIst | Unterkategorie | Plätze | Tiere | Tage
    2012         | 1       | 1              | 10     | 20    | 73
    2012         | 1       | 1              | 0      |       | 365
    2012         | 1       | 99             | 10     | 20    | 73
    2012         | 1       |                | 10     |       |
    2012         | 1       | 1              |        | 20    | 73
    2012         | 2       | 1              | 50     |       |
  )"};

  clsvmBetrieb farm(std::int16_t year) const { return clsvmBetrieb(Farm{fixture.farm, year, 1, Deutsch}); }
};

TEST_F(FarmRecord, GivesSettingsOrTheirStandard) {
  const struct {
    std::int16_t year;
    std::int32_t form, zone, sucklers, turkeys, rabbits;
    bool organic;
    float margin, losses;
  } cases[] = {
      {2011, 1, 2, 4, 12, 9, false, 5, 3.5},
      {2012, 4, 3, 3, 13, 7, true, 5, 0},
      {2013, 0, 0, 4, 13, 7, false, 0, 0},
  };
  for (const auto& expected : cases) {
    SCOPED_TRACE(expected.year);
    const clsvmBetrieb record = farm(expected.year);
    EXPECT_EQ(record.Produktionsform(), expected.form);
    EXPECT_EQ(record.IsBio(), expected.organic);
    EXPECT_EQ(record.Produktionskatasterzone(), expected.zone);
    EXPECT_EQ(record.MutterkuhTyp(), expected.sucklers);
    EXPECT_EQ(record.Masttruten(), expected.turkeys);
    EXPECT_EQ(record.ArbeitsteiligeKaninchenproduktion(), expected.rabbits);
    EXPECT_EQ(record.FehlerbereichGFB(), expected.margin);
    EXPECT_EQ(record.Krippenverluste(), expected.losses);
  }
}

TEST_F(FarmRecord, IsThatOfOneYear) {
  clsvmBetrieb record = farm(2012);
  // The label is the eighth piece of text 200, split at the # signs. It is left out when there is
  // no adviser, as the empty result for 2013 shows.
  EXPECT_EQ(record.Beratername(), "Beratung: H. Berger");
  EXPECT_EQ(record.DuengeplanDatum(), makeDate(2012, 3, 5));
  EXPECT_EQ(record.KGehaltFutter(), 0.25);
  record.Betriebsjahr("2013");
  // Writing the year alone reads nothing; the language after it fetches the record of 2013.
  record.Sprache(Deutsch);
  EXPECT_EQ(record.Beratername(), "");
  EXPECT_EQ(record.DuengeplanDatum(), Date());
  EXPECT_EQ(record.KGehaltFutter(), 0);
  EXPECT_TRUE(record.CloneRS().Eof());
}

TEST_F(FarmRecord, IsReadWhenTheLanguageIsWritten) {
  clsvmBetrieb record;
  record.VelmoraDB(fixture.farm);
  record.Betriebsjahr("2012");
  // The standard would be 13, so 0 proves that no read has taken place.
  EXPECT_EQ(record.Masttruten(), 0) << "not even the standard";
  EXPECT_EQ(record.ArbeitsteiligeKaninchenproduktion(), 0);
  EXPECT_EQ(record.CloneRS().RecordCount(), 0);

  record.Sprache(Deutsch);
  clsvmBetrieb ready = farm(2012);
  const FarmFixture another(R"(
    [vmBetrieb]
    Rechnungsjahr | Produktionsform | Kanton
    2012          | 1               | 2
  )");
  // Both readers hold the record of 2012, one read through the setter and one through the
  // constructor. A new connection must not disturb it: form 4 stays until the language is written,
  // and then the other database gives form 1.
  for (clsvmBetrieb* read : {&record, &ready}) {
    read->VelmoraDB(another.farm);
    EXPECT_EQ(read->Produktionsform(), 4);
    EXPECT_TRUE(read->IsBio());
    EXPECT_EQ(read->CloneRS().text("Kanton"), "Bern");
    read->Sprache(Deutsch);
    EXPECT_EQ(read->Produktionsform(), 1);
  }
}

TEST_F(FarmRecord, IsReadAgainForIsBioWhileNothingWasFound) {
  clsvmBetrieb record;
  const ErrorWatch errors;
  record.Sprache(Deutsch);
  EXPECT_TRUE(errors.trapped()) << "no database yet";
  EXPECT_EQ(record.Masttruten(), 0);

  record.VelmoraDB(fixture.farm);
  record.Betriebsjahr("2013");
  // IsBio has to read here, since the language was written before there was a database. The 13
  // turkeys afterwards show that this read also set the standards.
  EXPECT_FALSE(record.IsBio());
  EXPECT_EQ(record.Masttruten(), 13);
  record.Betriebsjahr("2012");
  EXPECT_TRUE(record.IsBio());
  record.Betriebsjahr("2011");
  // The record of 2011 has form 1, which is not organic. The answer is still that of 2012, because
  // a found record ends the repeated reading.
  EXPECT_TRUE(record.IsBio()) << "what was found stays";
}

TEST_F(FarmRecord, TellsCodesAsTexts) {
  const Recordset record = farm(2012).CloneRS();
  ASSERT_EQ(record.RecordCount(), 1);
  EXPECT_EQ(record.columns().size(), 66u);
  // The list replaces codes by their texts and keeps the number of the municipality in a field of
  // its own. It does not apply the standards: the turkeys are 0 here, though the method gives 13.
  // The adviser comes without the label, and missing texts are empty.
  const std::pair<const char*, Value> cases[] = {
      {"Gemeinde", "Lyss"},
      {"GemeindeNr", 306},
      {"Kanton", "Bern"},
      {"Produktionsform", "Bio in Umstellung"},
      {"BetriebszweigGemeinschaft1", "Tierhaltergemeinschaft"},
      {"BetriebszweigGemeinschaft2", ""},
      {"Beratername", "H. Berger"},
      {"TVDNr", ""},
      {"MutterkuhTyp", 3},
      {"Masttruten", 0},
      {"LN", 22.5f},
      {"GVE", 0.0f},
      {"FehlerbereichGFB", 5.0},
      {"Krippenverluste", 0.0},
      {"Düngungsplandatum", makeDate(2012, 3, 5)},
  };
  for (const auto& [field, expected] : cases) EXPECT_EQ(record[field], expected) << field;
}

TEST_F(FarmRecord, AddsUpLivestockUnits) {
  // The factor is 0.5. The first row gives 5 for its 10 places and 2 for 20 animals over 73 of 365
  // days; the row without places gives another 2, together 9. The 50 places with SollIst 2 are
  // left out.
  EXPECT_EQ(farm(2012).GVEBerechnung(), 9)
      << "half of 10 places and twice 20 animals for a fifth of the year";
  EXPECT_EQ(clsvmBetrieb(Farm{fixture.farm, 2012, 1, Italiano}).GVEBerechnung(), 9)
      << "without a translation";
  EXPECT_EQ(farm(2011).GVEBerechnung(), 0);
}

}  // namespace
}  // namespace vmreport
