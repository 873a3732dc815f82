/*
 * Registers one test for each case file below tests/reports and runs its requests against the
 * component. A test fills the databases from the case, saves them as files and points a VMRC at
 * them. outcomeOf then prepares one report after the other and writes what can be seen of it as
 * tables, which are compared with those in the case or written into it. The requests of a file
 * share one control and one set of databases, so their order matters.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <set>

#include "VMRC.h"
#include "frame/basMain.h"
#include "host/Printer.h"
#include "host/Project.h"
#include "platform/Dates.h"
#include "platform/forms/Form.h"
#include "refdata/clsvmBetrieb.h"
#include "reports/ReportCase.h"
#include "reports/TableWriter.h"
#include "support/FarmFixture.h"
#include "support/Script.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

using Properties = std::map<std::string, Value>;

Properties propertiesOf(const VMRC& control) {
  Properties properties;
  // Properties are numbered from 1.
  for (int i = 1; i <= control.GetPropertyCount(); ++i) {
    properties[control.GetPropertyName(i)] = control.GetPropertyValue(i);
  }
  return properties;
}

void configure(VMRC& control, const ReportCase::Request& request) {
  control.Betriebsjahr(request.year);
  control.Sprache(request.language);
  // Only a request that lists dialogs runs without silent. The request's own properties are
  // written after this.
  control.WriteProperty("silent", request.dialogs.empty());
  for (const DataFile::Row& property : request.properties) {
    control.WriteProperty(property.cells.at(0).text, property.cells.at(1).value());
  }
}

void answer(Form& form, const DataFile::Table& dialog) {
  for (const DataFile::Row& act : dialog.rows) {
    // The first cell names the control, the second what to use it with. Without a second column
    // the text is empty, as for a button.
    form.control(act.cells.at(0).text).use(act.cells.size() > 1 ? act.cells[1].text : "");
  }
}

/// Others can save in the farm while a message is read.
class ReaderOfMessages : public Script {
 public:
  ReaderOfMessages(const VMRC& control, std::function<void(Form&)> answers)
      : Script(std::move(answers)), farm_(control.VelmoraDatenbank()) {}

  void read(const Message& message) override {
    // A second connection writes to the same farm file, which would fail if the component kept the
    // farm locked while it shows a message. The row stays in the farm.
    Connection others;
    others.Open(farm_);
    EXPECT_NO_THROW(others.Execute("INSERT INTO vmGEObjekt (deleted) VALUES (TRUE)")) << message.text;
  }

 private:
  const std::string farm_;
};

/// The fields as they are on any day: without a plan date in its record a farm is given today's.
Recordset lastingFields(const Report& report, const ConnectionPtr& farm) {
  Recordset fields = fieldsOf(report);
  std::int16_t year = 0;
  for (Recordset& field : fields) {
    // The year is picked up in passing, so this field has to come before DuengeplanDatum for the
    // lookup below to use it.
    if (field.text("Name") == "Betriebsjahr") year = toInteger(field["Value"]);
    // Both must hold: the field shows today and the farm's record for that year has no date. A
    // recorded date that happens to be today's is left as it is.
    if (field.text("Name") == "DuengeplanDatum" && field.date("Value") == today() &&
        clsvmBetrieb({farm, year}).DuengeplanDatum() == Date())
      field["Value"] = "today";
  }
  return fields;
}

/// Prepares the report and writes down all that can be seen of it.
std::string outcomeOf(const ReportCase::Request& request, VMRC& control) {
  std::string outcome;
  // Puts a blank line between two tables, but none before the first or for a table without rows,
  // whose text is empty.
  const auto write = [&](std::string_view name, Recordset rows) {
    const std::string text = writeTable(name, rows);
    outcome += (outcome.empty() || text.empty() ? "" : "\n") + text;
  };
  Recordset errors{{"LastError"}}, messages{{"Text"}}, sorting{{"Column"}};
  Recordset properties{{"Name"}, {"Value", Kind::Empty}};

  configure(control, request);
  // Taken after configure, so that what the request itself sets does not count as a change made by
  // the report.
  const Properties before = propertiesOf(control);
  std::size_t shown = 0;
  const ReaderOfMessages user(control, [&](Form& form) {
    // One dialog too many throws here; one too few is noticed by the comparison of shown after
    // PrepareReport.
    if (shown == request.dialogs.size()) {
      throw Error(Error::ObjectNotSet, "The case has no [dialog] for \"" + form.Caption + '"');
    }
    answer(form, request.dialogs[shown++]);
  });
  Report report;
  report.takesAllFields = true;
  // The variable is global and could still hold the message of the request before.
  gLastError.clear();
  const bool isPrepared = control.PrepareReport(request.report, report);
  EXPECT_EQ(shown, request.dialogs.size()) << "dialogs shown, dialogs of the case";

  // A success without a message gets no row and so leaves no "prepared" table. A failure gets one
  // even if the message is empty, which is then written as "".
  if (!isPrepared || !gLastError.empty()) errors.Add({{"LastError", gLastError}});
  for (const Message& message : user.messages) messages.Add({{"Text", message.text}});
  for (const std::string& column : report.RecordSortFields) sorting.Add({{"Column", column}});
  for (const auto& [name, value] : propertiesOf(control)) {
    const auto known = before.find(name);
    // Only new and changed properties are listed; one that has disappeared is not.
    if (known == before.end() || known->second != value) properties.Add({{"Name", name}, {"Value", value}});
  }
  const auto farm = std::make_shared<Connection>();
  farm->Open(control.VelmoraDatenbank());
  write(isPrepared ? "prepared" : "failed", std::move(errors));
  write("messages", std::move(messages));
  write("fields", lastingFields(report, farm));
  write("sorting", std::move(sorting));
  write("properties", std::move(properties));
  // Read from the farm file after the report is prepared, so these are the rows that it left
  // there.
  for (const char* name : scratchTables) write(name, Recordset::table(*farm, name));
  return outcome;
}

/// The test of one file. With UPDATE_REPORTS=1 it writes what the requests gave into the file instead.
class ReportsTest : public testing::Test {
 public:
  explicit ReportsTest(const std::filesystem::path& path) : path_(path), case_(path) {}

  void TestBody() override {
    FarmFixture databases;
    case_.addRows(databases);
    const TempFolder folder;
    // The control takes paths, so the databases must be saved before it is used. The folder is
    // declared before the control and thus outlives it.
    databases.save(folder.path);
    VMRC control;
    control.VelmoraDatenbank(folder.path / "farm.db");
    control.ResourcenDatenbank(folder.path / "resource.db");
    control.SharedDatenbank(folder.path / "shared.db");

    std::vector<std::string> outcomes;
    for (const ReportCase::Request& request : case_.requests())
      outcomes.push_back(outcomeOf(request, control));
    // Any value of the variable switches this on, even 0.
    if (std::getenv("UPDATE_REPORTS")) {
      // The whole text must be ready before the file is opened for writing, since that empties the
      // file from which withOutcomes reads.
      const std::string text = case_.withOutcomes(outcomes);
      std::ofstream(path_) << text;
      return;
    }
    for (std::size_t i = 0; i < outcomes.size(); ++i) {
      const ReportCase::Request& request = case_.requests()[i];
      // The new outcome is parsed again, so that both sides are tables and spacing does not count.
      EXPECT_EQ(comparable(request.outcome), comparable(DataFile(outcomes[i], "outcome").tables()))
          << path_.string() << ":" << request.firstLine;
    }
  }

 private:
  const std::filesystem::path path_;
  const ReportCase case_;
};

/// Files without a request hold rows that several cases include.
bool isCase(const std::filesystem::path& path) {
  if (path.extension() != ".txt") return false;
  std::ifstream file(path);
  const std::string text(std::istreambuf_iterator<char>(file), {});
  // The line break makes sure that the heading starts a line; a mention within a line does not
  // count.
  return text.find("\n[request ") != std::string::npos;
}

// Initialised before main runs, because Google Test needs its tests registered before
// RUN_ALL_TESTS.
const bool areRegistered = [] {
  const std::filesystem::path folder = projectFolder() / "tests/reports";
  // The order of a directory iterator is unspecified; the set sorts the paths and so gives the
  // tests a steady order.
  std::set<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
    if (isCase(entry.path())) files.insert(entry.path());
  }
  for (const std::filesystem::path& path : files) {
    // The path below the folder without its extension, so farm/a.txt would be called farm/a.
    const std::string name = std::filesystem::relative(path, folder).replace_extension();
    // The factory copies the path, as it is called long after the loop. The case is parsed only
    // then, and Google Test deletes the test object.
    testing::RegisterTest("Reports", name.c_str(), nullptr, nullptr, path.c_str(), 1,
                          [path]() -> testing::Test* { return new ReportsTest(path); });
  }
  return true;
}();

}  // namespace
}  // namespace vmreport
