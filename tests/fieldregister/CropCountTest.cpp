/*
 * Checks how a share of the arable land becomes a number of crops, and which limit holds for
 * millet. The first two tests give the rule a share, and for vegetables also their rows, without
 * any farm. The last one opens a farm with the same crop in two years, so only the year can make
 * the difference.
 */
#include <gtest/gtest.h>

#include "fieldregister/rotation/clsFFAnzahlKulturen.h"
#include "fieldregister/rotation/clsFFGetreide.h"
#include "support/OpenedFarm.h"

namespace vmreport {
namespace {

using Rule = clsFFAnzahlKulturen;

TEST(CropCount, GrowsWithTheShareByTheRuleOfTheGroup) {
  const struct {
    Rule::Spezialfall rule;
    double share, count;
  } cases[] = {
      {Rule::Keiner, 9.9, 0.99},
      {Rule::Keiner, 9.99999999, 1},
      {Rule::Keiner, 45, 1},
      {Rule::Kunstwiesen, 8, 0.8},
      {Rule::Kunstwiesen, 10, 1},
      {Rule::Kunstwiesen, 19.9, 1},
      {Rule::Kunstwiesen, 20, 2},
      {Rule::Kunstwiesen, 29.9, 2},
      {Rule::Kunstwiesen, 30, 3},
      {Rule::KleineAnbauflaechen, 9.9, 0},
      {Rule::KleineAnbauflaechen, 10, 1},
      {Rule::KleineAnbauflaechen, 30, 3},
  };
  // Keiner counts a tenth of the share and stops at 1: 9.9 gives 0.99 and 45 still 1. A hair below
  // 10 is rounded up to 1. Kunstwiesen goes on in whole steps, so 19.9 is 1 and 20 is 2.
  // KleineAnbauflaechen gives nothing below 10.
  for (const auto& expected : cases) {
    Rule rule;
    rule.SpezialfallTyp(expected.rule);
    rule.NotSpezialfallTyp(true);
    rule.AnteilAF(expected.share);
    EXPECT_DOUBLE_EQ(rule.AnzahlKulturen(), expected.count)
        << expected.rule << ", " << expected.share << " %";
  }
}

TEST(CropCount, OfVegetablesNeedsTwoFamiliesForMoreThanOne) {
  const std::pair<std::vector<Value>, double> cases[] = {
      {{2, 2}, 1}, {{2, 5}, 2}, {{2, Null, 2}, 1}, {{Null, 5}, 1}, {{}, 1}};
  // The share stays at 25, so only the families decide. A null is not a family: with 5 alone
  // beside it the count remains 1, as it does without any rows.
  for (const auto& [families, count] : cases) {
    Recordset vegetables{{"Kulturfamilie", Kind::Integer}};
    for (const Value& family : families) vegetables.Add({{"Kulturfamilie", family}});
    Rule rule;
    rule.SpezialfallTyp(Rule::Freilandgemuese);
    rule.AnteilAF(25);
    rule.CloneRS(vegetables.Clone());
    EXPECT_EQ(rule.AnzahlKulturen(), count) << families.size() << " vegetables";
  }
}

TEST(CropLimits, OfMilletIsAThirdFrom2019OnWhateverTheCatalogueSays) {
  // Crop 542 leads to element 252, for which the catalogue has 25 in both years.
  const OpenedFarm farm(R"(
[vmGEParzelle SollIst=1]
vmParzelleID | Betriebsjahr
P18          | 2018
P19          | 2019
[vmGEParzelleKultur KulturTyp=3 KulturNr=542 Fläche=1]
vmParzelleID
P18
P19
[vmKulturstruktur Typ=435 GueltigAbJahr=1990 GueltigBisJahr=2099]
KulturNr | Elementcode | Path
542      | 252         | 0.1.2.3.4.252
[vmEigenschaft Typ=435 Sprache=1 GueltigAbJahr=1990 GueltigBisJahr=2099]
Elementcode | Wert
252         | 25
)");
  const auto limitIn = [](std::int16_t year) {
    return clsFFGetreide(openFarm(year, 1)).CloneRS().number("ProzentOLNSollwertOhneHafer");
  };
  EXPECT_EQ(limitIn(2018), 25);
  EXPECT_EQ(limitIn(2019), 33);
}

}  // namespace
}  // namespace vmreport
