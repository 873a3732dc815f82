/*
 * Checks the farm type that VMRC works out from the shares of land and livestock. typeOf turns
 * each figure into a template that selects a constant, so the figures reach VMRC by way of
 * clsLedrova as those of a real farm would. The table tries each farm by the rules for 2018, by
 * the refined ones and by those for 2019, mostly with figures just on or just beyond a limit.
 */
#include <gtest/gtest.h>

#include <map>

#include "support/FarmFixture.h"
#include "vmreport.h"

namespace vmreport {
namespace {

using Figures = std::map<std::string, double>;

/// Of a farm with 100 ha and 100 livestock units, unless the figures say otherwise.
std::int16_t typeOf(Figures figures, std::int16_t year, bool refined) {
  // insert leaves existing keys alone, so a figure of the test goes before these defaults. The
  // land is given in hundredths of a hectare: 10000 is 100 ha.
  figures.insert({{"M100_0100_10000", 10000}, {"GveEigeneTotal", 100}});
  const FarmFixture fixture("[vmBetrieb]\n Rechnungsjahr\n 2000");
  Recordset templates = Recordset::table(*fixture.shared, "ostExtraktion");
  for (const auto& [name, value] : figures) {
    templates.Add({{"ID", name},
                   {"GueltigAbJahr", 2000},
                   {"GueltigBisJahr", 2000},
                   {"Abfrage", "SELECT " + toText(value) + " AS Wert FROM vmBetrieb"}});
  }
  clsLedrova ledrova;
  ledrova.VelmoraDB(fixture.farm);
  ledrova.VmSharedDB(fixture.shared);
  ledrova.Geschäftsjahr(2000);
  const User toldOfTheOtherFeatures;
  VMRC control;
  // Only the rules follow this year. The templates are read for 2000, so the same figures serve
  // for 2018 and 2019.
  control.Betriebsjahr(year);
  return control.getBetriebstyp(&ledrova, refined);
}

TEST(FarmType, FollowsTheSharesOfLandAndAnimals) {
  const std::string land = "M100_0100_10000", total = "GveEigeneTotal", arable = "HaOffeneAckerfläche",
                    special = "HaSpezialkulturen", vegetables = "HaGemueseUndGartenbau",
                    vines = "M205_0100_08000", cattle = "GveEigeneRindvieh", dairy = "M300_3000_00600",
                    sucklers = "M300_3000_02000", pigs = "GveEigeneSchweine", poultry = "GveEigeneGeflügel";
  const struct {
    const char* why;
    Figures figures;
    // Both defaults repeat before2019. A case that differs only from 2019 on therefore has to name
    // all three, as 21, 21, 23 does.
    int before2019, refined = before2019, from2019 = before2019;
  } cases[]{
      {"one unit a hectare is a crop farm", {{arable, 71}}, 11},
      {"more is not", {{arable, 71}, {total, 101}}, 54},
      {"70 % arable", {{arable, 70}}, 54},
      {"70 % but for noise", {{land, 1230}, {arable, 8.61}, {total, 0}}, 54},
      {"10 % special crops", {{arable, 71}, {special, 10}}, 11},
      {"vegetables", {{special, 11}, {vegetables, 11}, {vines, 1000}}, 12, 13},
      {"fruit", {{special, 11}, {"M205_0100_08100", 600}, {"M205_0100_08500", 500}}, 12, 14},
      {"vines", {{special, 11}, {vines, 1100}}, 12, 15},
      {"two kinds", {{special, 22}, {vegetables, 11}, {vines, 1100}}, 12, 16},
      {"dairy", {{arable, 25}, {cattle, 100}, {dairy, 66}}, 21},
      {"dairy until 2018", {{cattle, 100}, {dairy, 65}}, 21, 21, 23},
      {"32 suckler cows are 25.6 %", {{cattle, 100}, {sucklers, 32}}, 22},
      {"31 are 24.8 %", {{cattle, 100}, {sucklers, 31}}, 23},
      {"75 % cattle", {{cattle, 75}, {dairy, 75}}, 54},
      {"grazers", {{"GveEigenePferdeSchafeZiegen", 50}, {"M300_3450_17000", 1}}, 31},
      {"pigs", {{pigs, 50}, {"M300_3450_17100", 1}}, 41, 42},
      {"poultry", {{poultry, 49}, {"M300_3450_17200", 1}, {"M300_3450_17300", 1}}, 41, 43},
      {"both", {{pigs, 30}, {poultry, 30}}, 41, 44},
      {"milk goes before crops", {{arable, 71}, {cattle, 100}, {dairy, 50}}, 51, 51, 11},
      {"milk and arable", {{arable, 41}, {cattle, 100}, {dairy, 66}}, 51},
      {"sucklers and arable", {{arable, 41}, {cattle, 100}, {sucklers, 50}}, 52},
      {"half pigs", {{pigs, 50}}, 53},
      {"milk and 40 % arable", {{arable, 40}, {cattle, 100}, {dairy, 26}}, 55},
      {"young cattle and arable", {{arable, 26}, {cattle, 100}, {dairy, 25}}, 56},
      {"both kinds of cow", {{arable, 26}, {cattle, 100}, {dairy, 26}, {sucklers, 50}}, 57},
      {"cattle without land", {{land, 0}, {cattle, 100}, {dairy, 70}}, 55},
  };
  // Limits have to be exceeded: 71 ha of 100 is a crop farm, 70 is not. 8.61 of 12.3 ha is exactly
  // 70 % as well, though the division may come out a little higher. Suckler cows count 0.8 each,
  // so 32 are 25.6 % and pass the limit of 25 %, while 31 are 24.8 %. Vines of 1000 are 10 ha and
  // do not yet count as a second kind.
  for (const auto& [why, figures, before2019, refined, from2019] : cases) {
    EXPECT_EQ(typeOf(figures, 2018, false), before2019) << why;
    EXPECT_EQ(typeOf(figures, 2018, true), refined) << why;
    // From 2019 on the types have 1500 added, so 11 becomes 1511.
    EXPECT_EQ(typeOf(figures, 2019, false), 1500 + from2019) << why;
  }
  // 3e38 is close to the largest float, and dividing it by 0.01 ha goes beyond that. The answer is
  // 0 and no type, as it is without a clsLedrova.
  EXPECT_EQ(typeOf({{arable, 3e38}, {land, 1}}, 2019, false), 0);
  EXPECT_EQ(VMRC().getBetriebstyp(nullptr), 0);
}

}  // namespace
}  // namespace vmreport
