/*
 * Runs ReportDriver with one small report, a scripted dialog and an opened farm. PrepareReport
 * calls list, which asks for the year, sets the parameter fields and hands fill to fillReport to
 * write the rows. The tests change single links in that chain and look at the result, the fields
 * and dummyReportData.
 */
#include "driver/ReportDriver.h"

#include <gtest/gtest.h>

#include "frame/ScratchTable.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "support/OpenedFarm.h"
#include "support/Script.h"

namespace vmreport {
namespace {

// Held outside the fixture because list receives only the fields; the fixture's constructor sets
// it anew for each test.
std::function<void(ScratchTable&)> fill;

/// A report that sets its year and writes rows.
bool list(ReportFields& fields) {
  const auto answer = ask(+[](frmE50SelectYear& dialog) { dialog.Combo1.Enabled = false; });
  if (!answer) return false;
  fields.place().year(answer->year());
  return fillReport(fill);
}

struct ReportDriverTest : testing::Test {
  ReportDriverTest() {
    fill = [](ScratchTable& rows) {
      EXPECT_EQ(Screen::MousePointer, Screen::Busy);
      rows.add({{"s1", "row"}});
    };
  }
  // The busy pointer must be gone after each test, also when the report failed or was cancelled.
  ~ReportDriverTest() override { EXPECT_EQ(Screen::MousePointer, Screen::Default); }
  const std::vector<Value>& values(int field) { return report.ParameterFields[field].CurrentValues(); }

  OpenedFarm farm;
  const ReportDriver driver{{{"List", list}}};
  Report report{{ParameterField("Ort"), ParameterField("Betriebsjahr", Kind::Integer)}, {}};
  Script farmer{[](Form& form) {
    EXPECT_FALSE(form.control("Combo1").Enabled);
    form.control("cmdOK").use();
  }};
};

TEST_F(ReportDriverTest, SetsFieldsAndWritesRows) {
  gPropertyBag->WriteProperty("LieferPLZ", 8000);
  gPropertyBag->WriteProperty("LieferOrt", "Zürich");
  // This value must be replaced, not joined by the new one.
  report.ParameterFields[0].AddCurrentValue("former");
  EXPECT_TRUE(driver.PrepareReport(report, "List"));
  EXPECT_EQ(values(0), std::vector<Value>{"8000 Zürich"});
  EXPECT_EQ(values(1), std::vector<Value>{std::int16_t{2026}});
  EXPECT_TRUE(farm.farm->exists("SELECT s1 FROM dummyReportData"));
}

TEST_F(ReportDriverTest, DoesNothingWhenCancelled) {
  // Created after farmer, so it answers the dialog in its place until the test ends.
  const Script cancels([](Form& form) { form.control("cmdExit").use(); });
  const ErrorWatch errors;
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_TRUE(values(0).empty());
  EXPECT_FALSE(errors.trapped());
}

TEST_F(ReportDriverTest, NeverPassesAPartForTheWhole) {
  // The error is trapped inside fill, which runs on and writes its row. The driver must still
  // return false, yet not carry that error into the next request.
  fill = [](ScratchTable& rows) {
    trap([] { throw Error(Error::DivisionByZero, "a calculation stopped here"); });
    rows.add({{"s1", "what it had until then"}});
  };
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_EQ(gLastError, "a calculation stopped here");
  EXPECT_TRUE(farm.farm->exists("SELECT s1 FROM dummyReportData")) << "the rows stay";

  fill = [](ScratchTable&) {};
  EXPECT_TRUE(driver.PrepareReport(report, "List")) << "the next request is one of its own";
}

TEST_F(ReportDriverTest, EndsAtAFieldThatTakesNoSuchValue) {
  report.ParameterFields[0] = ParameterField("Ort", Kind::Date);
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_EQ(gLastError, "The report's parameter Ort takes values of another kind");
  // The year is not set either, and no row is written.
  EXPECT_TRUE(values(0).empty() && values(1).empty());
  EXPECT_FALSE(farm.farm->exists("SELECT s1 FROM dummyReportData"));
}

TEST_F(ReportDriverTest, KnowsAReportByItsExactNameOnly) {
  const ErrorWatch errors;
  EXPECT_FALSE(driver.PrepareReport(report, "list"));
  EXPECT_FALSE(errors.trapped());
}

}  // namespace
}  // namespace vmreport
