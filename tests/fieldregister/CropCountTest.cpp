#include <gtest/gtest.h>

#include "fieldregister/rotation/clsFFAnzahlKulturen.h"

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

}  // namespace
}  // namespace vmreport
