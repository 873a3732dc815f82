/*
 * Checks the course of a report request in ReportDriver: the dialog is prepared and shown, its
 * answer sets the parameter fields, and then the scratch table is filled. A small driver with one
 * report stands for the real ones, and a Script plays the user. The request succeeds only if the
 * dialog is confirmed and no error was trapped on the way.
 */
#include "frame/ReportDriver.h"

#include <gtest/gtest.h>

#include "frame/ScratchTable.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "support/OpenedFarm.h"
#include "support/Script.h"

namespace vmreport {
namespace {

/// One report that sets its year and writes a row.
class Driver : public ReportDriver {
 public:
  bool PrepareReport(Report& report, const std::string& name) override {
    // The last function prepares the dialog before it is shown; the farmer below relies on this
    // when it finds Combo1 disabled. The first two run after confirmation, first setting the
    // field, then writing the rows.
    return prepareReport(
        report, name,
        {ask<frmE50SelectYear>(
            "List",
            [&](auto& dialog) { SetParameterField(report, "Betriebsjahr", toInteger(dialog.strResult)); },
            [&](auto&) { return fillReport(fill); }, [](auto& dialog) { dialog.Combo1.Enabled = false; })});
  }
  std::function<void(ScratchTable&)> fill = [](ScratchTable& rows) {
    EXPECT_EQ(Screen::MousePointer, Screen::Busy);
    EXPECT_EQ(LoadedForm<frmE50SelectYear>()->strResult, "2026") << "the dialog is still loaded";
    rows.add({{"s1", "row"}});
  };
};

struct ReportDriverTest : testing::Test {
  // Runs behind each test, failed and cancelled requests included, while the farm and the driver
  // still exist.
  ~ReportDriverTest() override {
    EXPECT_EQ(Screen::MousePointer, Screen::Default);
    EXPECT_FALSE(LoadedForm<frmE50SelectYear>()->confirmed()) << "the next request starts afresh";
  }
  const std::vector<Value>& values(int field) { return report.ParameterFields[field].CurrentValues(); }

  OpenedFarm farm;
  Driver driver;
  Report report{{ParameterField("Ort"), ParameterField("Betriebsjahr", Kind::Integer)}, {}};
  Script farmer{[](Form& form) {
    EXPECT_FALSE(form.control("Combo1").Enabled);
    form.control("cmdOK").use();
  }};
};

TEST_F(ReportDriverTest, SetsFieldsAndWritesRows) {
  gPropertyBag->WriteProperty("LieferPLZ", 8000);
  gPropertyBag->WriteProperty("LieferOrt", "Zürich");
  // The new value replaces this one instead of joining it. "Ort" is filled from the two properties
  // above, without any code in Driver.
  report.ParameterFields[0].AddCurrentValue("former");
  EXPECT_TRUE(driver.PrepareReport(report, "List"));
  EXPECT_EQ(values(0), std::vector<Value>{"8000 Zürich"});
  EXPECT_EQ(values(1), std::vector<Value>{std::int16_t{2026}});
  EXPECT_TRUE(farm.farm->exists("SELECT s1 FROM dummyReportData"));
}

TEST_F(ReportDriverTest, DoesNothingWhenCancelled) {
  // Made after the fixture's farmer, this script answers the dialog in its place.
  const Script cancels([](Form& form) { form.control("cmdExit").use(); });
  const ErrorWatch errors;
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_TRUE(values(0).empty());
  EXPECT_FALSE(errors.trapped());
}

TEST_F(ReportDriverTest, NeverPassesAPartForTheWhole) {
  driver.fill = [](ScratchTable& rows) {
    // trap catches the error, so the function goes on, adds its row and returns normally. The
    // request must fail all the same, or an incomplete report would pass for a complete one.
    trap([] { throw Error(Error::DivisionByZero, "a calculation stopped here"); });
    rows.add({{"s1", "what it had until then"}});
  };
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_EQ(gLastError, "a calculation stopped here");
  EXPECT_TRUE(farm.farm->exists("SELECT s1 FROM dummyReportData")) << "the rows stay";

  driver.fill = [](ScratchTable&) {};
  EXPECT_TRUE(driver.PrepareReport(report, "List")) << "the next request is one of its own";
}

TEST_F(ReportDriverTest, ReportsAFieldThatTakesNoSuchValue) {
  // The driver sets a 16-bit integer, which a text field refuses. The request then fails and the
  // field stays without a value.
  report.ParameterFields[1] = ParameterField("Betriebsjahr", Kind::Text);
  EXPECT_FALSE(driver.PrepareReport(report, "List"));
  EXPECT_TRUE(values(1).empty());
}

TEST_F(ReportDriverTest, NamesTheReportThatIsMissing) {
  // Names of reports are compared with their case: "list" is not "List".
  EXPECT_FALSE(driver.PrepareReport(report, "list"));
  EXPECT_EQ(gLastError, "The report \"list\" is not part of this version.");
}

}  // namespace
}  // namespace vmreport
