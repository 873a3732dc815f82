/*
 * Checks the full nutrient balance of one small farm from two sides. One test runs the calculation
 * object directly and shows that a second run replaces its rows and properties instead of adding
 * to them. The other saves the same farm to database files, has the control prepare the report,
 * and compares the rows it leaves there with the figures the control returns.
 */
#include <gtest/gtest.h>

#include "host/Project.h"
#include "nutrientbalance/balance/clsSuisseBilanz.h"
#include "support/OpenedFarm.h"
#include "support/TempFolder.h"
#include "vmreport.h"

namespace vmreport {
namespace {

// The 99 places under SollIst 1 must stay out of the results, since both tests calculate with
// SollIst 2. The blank cells leave 280 with a nitrogen total alone.
constexpr const char* cowsAndPigs = R"(
  [vmReport Modul=schlagregister GueltigAbJahr=2018 GueltigBisJahr=2018]
  ReportId | Bezeichnung
  S06      | SuisseBilanz
  [vmVariante VarianteID=2 aktiv=true]
  Betriebsjahr
  2018
  [vmBetrieb Rechnungsjahr=2018]
  JahresmilchleistungMilchkühe | KraftfuttermengeProJahr | KGehaltFutter
  8000                         | 90                      | 22
  [vmGETier BetriebsJahr=2018]
  SollIst | Unterkategorie | Plätze
  1       | 10             | 99
  2       | 10             | 10
  2       | 399            | 5
  2       | 400            | 10
  2       | 420            | 60
  [vmGEFuttergehalteKorr Rechnungsjahr=2018]
  Unterkategorie | KorrFutterRP | KorrFutterP | MJ_VES | KorrFutterNges
  230            | 160          | 5           | 14     | 360
  280            |              |             |        | 480
)";

DataFile norms() {
  return DataFile::read(projectFolder() / "tests/reports/nutrientbalance/balance-norms.txt");
}

TEST(Balance, ComputingAgainGivesTheSame) {
  OpenedFarm fixture(cowsAndPigs);
  fixture.add(norms());
  clsSuisseBilanz balance(openFarm(2018, 2));
  EXPECT_EQ(balance.CloneRS().columns().size(), 58u);
  EXPECT_EQ(balance.NverfNaehrstoffZufuhr(), 0);
  balance.Berechnen();
  // Taken after the first run, because Berechnen fills both the rows and the global property bag;
  // a second run that appended would change one of these counts.
  const int rows = balance.CloneRS().RecordCount(), properties = gPropertyBag->Count();
  balance.Berechnen();
  EXPECT_EQ(balance.CloneRS().RecordCount(), rows);
  EXPECT_EQ(gPropertyBag->Count(), properties);
  // 1 - 0.6 × (909 + 157.5 + 360 + 480)
  EXPECT_EQ(balance.NverfNaehrstoffZufuhr(), -1143);

  EXPECT_EQ(gPropertyBag->GetPropertyName(properties - 62), "NaehrstTierhaltungNgeskg");
  EXPECT_EQ(gPropertyBag->ReadProperty("NaehrstBedarfKulturenMgkg"), Value(1));
  EXPECT_EQ(gPropertyBag->ReadProperty("MaxFehlerbereichNverf%"), Value(10.0f));
  // The bracket above adds up to 1906.5, and 1 - 0.6 × 1906.5 is -1142.9, which is stored as the
  // whole number -1143.
  EXPECT_EQ(gPropertyBag->ReadProperty("ZuWegOhneFehlerNverfkg"), Value(-1143.0));
}

TEST(Balance, TheFiguresForTheApplicationAgreeWithTheReport) {
  const TempFolder folder;
  FarmFixture fixture(cowsAndPigs);
  fixture.add(norms());
  fixture.save(folder.path);
  VMRC control;
  control.VelmoraDatenbank(folder.path / "farm.db");
  control.ResourcenDatenbank(folder.path / "resource.db");
  control.SharedDatenbank(folder.path / "shared.db");
  control.Sprache(Deutsch);
  control.Betriebsjahr(2018);
  control.SollIst(2);
  control.WriteProperty("silent", true);
  Report report;
  // The query below reads rows that this call leaves in farm.db, so a failure has to end the test
  // here.
  ASSERT_TRUE(control.PrepareReport("S06", report)) << control.LastError();
  Connection farm;
  farm.Open(folder.path / "farm.db");
  const auto printed = [&](const std::string& column, int category) {
    return Recordset(farm, "SELECT * FROM dummyReportData WHERE ID = '3' AND n2 = :category",
                     {{"category", category}})
        .number(column);
  };

  control.PrepareControl();
  EXPECT_EQ(control.AnzahlMilchkühe(), printed("sgl1", 10));
  EXPECT_DOUBLE_EQ(control.MilchLeistungskorrekturFaktor() * 110, printed("dbl1", 10));
  EXPECT_EQ(control.KraftfuttermengeStandardProTonneMilch(), 120);
  EXPECT_EQ(control.KraftfuttermengeBetriebProTonneMilch(), 112.5);
  EXPECT_NEAR(control.SBKKorrektur(10) * 1.01 * 170, printed("dbl4", 10), 0.05);
  EXPECT_TRUE(control.KNaehrstoffkorrigiert());
  EXPECT_DOUBLE_EQ(control.SBNaehrstoffanfallsFaktor(6, 230) * 35, printed("dbl2", 230)) << "feed contents";
  EXPECT_DOUBLE_EQ(control.SBNaehrstoffanfallsFaktor(6, 240) * 40, printed("dbl2", 240))
      << "the sows' balance";
  // A balance total becomes a factor through the animal count: 60 animals at a norm of 10 excrete
  // 600, and 480 against 600 gives 0.8.
  EXPECT_DOUBLE_EQ(control.SBNaehrstoffanfallsFaktor(6, 280, 60) * 10, printed("dbl2", 280)) << "their own";
  EXPECT_EQ(control.SBNaehrstoffanfallsFaktor(6, 10), 1);

  int errors = 0;
  control.ReportControlError = [&](const std::string&) { ++errors; };
  // Lacking the count, the control calls ReportControlError once and returns the neutral factor 1.
  EXPECT_EQ(control.SBNaehrstoffanfallsFaktor(6, 280), 1) << "without the number of animals";
  EXPECT_EQ(errors, 1);
}

}  // namespace
}  // namespace vmreport
