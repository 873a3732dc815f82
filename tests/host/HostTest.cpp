/*
 * Checks the program from the outside: most tests run the built executable through a shell and
 * look at its exit status, output and error text. The expected texts are mostly fragments searched
 * for in the output, so the rest of a report may change freely. Where a case is hard to reach from
 * a command line, the tests call the functions behind it, introduce and whyNotPrepared, directly.
 * Runs without --farm work on the sample's databases; tests that need special farm data save a
 * fixture into a temporary folder first.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <future>
#include <iterator>
#include <set>

#include "host/FileLock.h"
#include "host/Request.h"
#include "platform/Dates.h"
#include "platform/System.h"
#include "platform/Text.h"
#include "support/FarmFixture.h"
#include "support/TempFolder.h"
#include "vmreport.h"

namespace vmreport {
namespace {

// The status is the raw result of std::system and not a decoded exit code, so compare it with zero
// and nothing else.
struct Outcome {
  int status;
  std::string output, errors;
};

/// Runs the program as a shell does.
Outcome run(const std::string& arguments, const std::string& input = {}) {
  // A folder for each run keeps the redirected files apart when two runs overlap, as in the test
  // of the file lock.
  const TempFolder folder;
  const auto file = [&](const char* name) { return (folder.path / name).string(); };
  // Within single quotes a shell takes everything literally except the quote itself, so that one
  // is closed, escaped and reopened: it's becomes 'it'\''s'.
  const auto quoted = [](const std::string& path) { return "'" + replaceAll(path, "'", R"('\'')") + "'"; };
  const auto read = [&](const char* name) {
    std::ifstream stream(file(name));
    return std::string(std::istreambuf_iterator<char>(stream), {});
  };
  // The unnamed stream is destroyed at the end of this statement, which flushes and closes the
  // file before the shell opens it.
  std::ofstream(file("in")) << input;
  // The arguments go in unquoted and behind the redirections. So a case can pass '' as an empty
  // argument, or name a redirection of its own such as >/dev/full, which then replaces the one to
  // the file "out".
  const int status = std::system((quoted(programFolder() + "/vmreport") + " <" + quoted(file("in")) + " >" +
                                  quoted(file("out")) + " 2>" + quoted(file("errors")) + " " + arguments)
                                     .c_str());
  return {status, read("out"), read("errors")};
}

TEST(Host, PreparesReports) {
  // A leading line break in an expected text ties it to the start of a line. The cases also show
  // that a report is found by id or by name in any case, that --set keeps the leading zero of
  // 0815, and that with --ask the line "1 2020" fills the first control and the empty line after
  // it confirms.
  const struct {
    const char *arguments, *input, *output;
  } cases[]{
      {"", "", "\nS01      | PERDeckblatt "},
      {"--csv --year 2020", "", "\nS01,PERDeckblatt,schlagregister\n"},
      {"S01", "", "\nBetriebsjahr    | 2026\n"},
      {"perdeckblatt --year 2020 --language fr", "", "| Conseil agricole: "},
      {"S01 --set LieferPLZ=0815", "", "\nOrt             | 0815 Münsingen\n"},
      {"S01 --csv", "", "Strasse,Ort,Betriebsjahr,DuengeplanDatum,Beratername\nMusterhofweg 1,3110 "},
      {"Fruchtfolge", "", " | Zuckerrüben "},
      {"Fruchtfolge --variant 2", "", " | Soja "},
      {"Fruchtfolge --csv", "", "\ndummyReportData,1,Winterweizen,Getreide ohne Hafer,\"Weizen, "},
      {"Fruchtfolge --ask", "1 2020\n\n", "\nBetriebsjahr    | 2020\n"},
  };
  for (const auto& [arguments, input, output] : cases) {
    const Outcome outcome = run(arguments, input);
    EXPECT_EQ(outcome.status, 0) << arguments << ": " << outcome.errors;
    EXPECT_NE(outcome.output.find(output), std::string::npos) << arguments << ":\n" << outcome.output;
  }
}

TEST(Host, TakesDayZeroInTheFarmRecordForNoDay) {
  const TempFolder folder;
  // 1899-12-30 is day 0 of the date count, which is what a date field without a date may hold. For
  // 2025 the period must therefore fall back to the calendar year, while 2026 keeps its own from
  // May to April.
  FarmFixture(R"([vmBetrieb]
    Rechnungsjahr | BeginnDatTB | EndDatTB
    2025          | 1899-12-30  | 1899-12-30
    2026          | 2026-05-01  | 2027-04-30)")
      .save(folder.path);
  Connection farm;
  farm.Open(folder.path / "farm.db");
  // The year is set before introduce, since the period read back afterwards depends on it: the
  // same farm gives two different periods below.
  const auto expect = [&](std::int16_t year, Date first, Date last, int month) {
    VMRC control;
    control.Betriebsjahr(year);
    introduce(control, farm);
    EXPECT_EQ(toDate(control.ReadProperty("PeriodeStart")), first) << year;
    EXPECT_EQ(toDate(control.ReadProperty("PeriodeEnd")), last) << year;
    EXPECT_EQ(toInteger(control.ReadProperty("BeginnBetriebsjahr")), month) << year;
  };
  expect(2025, makeDate(2025, 1, 1), makeDate(2025, 12, 31), 1);
  expect(2026, makeDate(2026, 5, 1), makeDate(2027, 4, 30), 5);
}

TEST(Host, ExportsTheAccountsIntoAFolder) {
  const TempFolder folder;
  // The test does not create the folder "out" itself; that is left to the program.
  const Outcome outcome = run("--export " + (folder.path / "out").string());
  EXPECT_EQ(outcome.status, 0) << outcome.errors;
  EXPECT_NE(outcome.output.find("\nBetriebstyp | 1551\n"), std::string::npos) << outcome.output;
  // A set, because a directory is listed in no particular order; comparing whole sets also fails
  // on a file too many.
  std::set<std::string> files;
  for (const auto& file : std::filesystem::directory_iterator(folder.path / "out"))
    files.insert(file.path().filename());
  EXPECT_EQ(files, (std::set<std::string>{"AGROSCOPE-202600700004616.XML", "LEDROVA-202600700004616.TXT"}));
}

TEST(Host, SaysWhatIsWrongAndWhatWouldWork) {
  // Without an input of its own a case gets an empty one, so a dialog meets the end of the input
  // at once and counts as cancelled. The cases with /dev/full need Linux, where each write to that
  // device fails for lack of space.
  const struct {
    const char *arguments, *errors, *input = "";
  } cases[]{
      {"Fruchtfolg", "There is no report \"Fruchtfolg\"; do you mean Fruchtfolge or Fruchtfolgerapport?\n"},
      {"Fruchtfolge2", "There is no report \"Fruchtfolge2\"; do you mean Fruchtfolge?\n"},
      {"nothing", "There is no report \"nothing\"; ./vmreport lists them.\n"},
      {"S01 --yaer 2020", "There is no option --yaer; ./vmreport --help lists them.\n"},
      {"S01 --year", "--year needs a value behind it.\n"},
      {"S01 --year 20", "\"20\" is no year; write it like --year 2026.\n"},
      {"S01 --year 1980", "The farm has no data for 1980, only for 2018, "},
      {"S01 --language en", "There is no language \"en\", only de, fr and it.\n"},
      {"S01 --set x", "\"x\" sets nothing; write it like --set PeriodeStart=2026-03-01.\n"},
      {"S01 --farm x.db", "There is no database x.db; without that option you get the sample's.\n"},
      {"S01 --shared /", "This is a folder, not a database: /\n"},
      {"S01 --variant 2", "This report has no variants; leave --variant out.\n"},
      {"Fruchtfolge --variant 9", "There is no variant 9, only 1 (Betrieb wie geführt), 2 ("},
      {"Fruchtfolge --ask", "The report's dialog was cancelled.\n"},
      {"S01 --ask", "The report's dialog was cancelled.\n", "3\n"},
      {"S01 --ask", "An answer in the report's dialog is missing or of no use", "1 soon\n\n"},
      {"E04 --ask", "An answer in the report's dialog is missing or of no use", "1 soon\n\n"},
      {"Fruchtfolge --variant 2 --set silent=true", "no dialog in which to choose a variant"},
      {"Fruchtfolge --variant ''", "--variant needs a number or a name behind it.\n"},
      {"S01 --export out", "Either a report or --export, please.\n"},
      {"--export /dev/null/out", "Nothing can be written to /dev/null/out: "},
      {"--variant 2", "--variant needs a report"},
      {"Arbeitskräfte", "; ask for S18 (schlagregister) or E03 (e50).\n"},
      {"S01 >/dev/full", "The output could not be written: No space left on device\n"},
      {"--help >/dev/full", "The output could not be written"},
  };
  for (const auto& [arguments, errors, input] : cases) {
    const Outcome outcome = run(arguments, input);
    EXPECT_NE(outcome.status, 0) << arguments;
    // A failed run must leave standard output empty, so that a caller who redirects it to a file
    // doesn't take half a report for a whole one.
    EXPECT_EQ(outcome.output, "") << arguments;
    EXPECT_NE(outcome.errors.find(errors), std::string::npos) << arguments << ": " << outcome.errors;
  }
}

TEST(Host, TellsWhyARequestWasFalseWithoutAnError) {
  using enum Farmer::Outcome;
  // The same report name occurs with different reasons, so the name alone can't decide. Masttiere
  // with fields had nothing to list, but without fields it was refused by its dialog or not
  // prepared; Schweinezucht without fields was cancelled, though with fields the reason is that it
  // never has rows.
  const struct {
    const char* name;
    Farmer::Outcome dialog;
    bool hasFields, silent;
    const char* reason;
  } cases[]{
      {"Masttiere", Confirmed, true, false, "there was nothing to list"},
      {"Masttiere", NotAsked, true, true, "there was nothing to list"},
      {"Schweinezucht", Confirmed, true, false, "never has rows"},
      {"Schweinezucht", Cancelled, false, false, "was cancelled"},
      {"Masttiere", Refused, false, false, "needs other answers"},
      {"Bienen", NotAsked, false, false, "has none of that name"},
      {"Masttiere", NotAsked, false, true, "was not prepared"},
  };
  for (const auto& [name, dialog, hasFields, silent, reason] : cases) {
    Report report;
    // One field is enough to stand for a report that was filled in; the cases differ in whether
    // there is a field, not in which one.
    if (hasFields) report.ParameterFields.emplace_back("Ort");
    const std::string told = whyNotPrepared({"T", name, "tierregister"}, dialog, report, silent);
    EXPECT_NE(told.find(reason), std::string::npos) << reason << ": " << told;
  }
}

TEST(Host, SaysWhatIsWrongWithTheFarm) {
  // The first farm has a record but no parcels. In the second the year 202500 exceeds 32767, the
  // highest value of the 16-bit year used here, and the message has to name the table and column
  // where it stands.
  const struct {
    const char *report, *farm, *errors;
  } cases[]{
      {"S03", "[vmBetrieb]\n Rechnungsjahr\n 2025", "the farm has no parcels"},
      {"S01", "[vmBetrieb]\n Rechnungsjahr\n 202500", "in \"vmBetrieb.Rechnungsjahr\""},
  };
  for (const auto& [report, farm, errors] : cases) {
    const TempFolder folder;
    FarmFixture(farm).save(folder.path);
    const Outcome outcome = run(report + (" --farm " + (folder.path / "farm.db").string()));
    EXPECT_NE(outcome.status, 0) << report;
    EXPECT_NE(outcome.errors.find(errors), std::string::npos) << report << ": " << outcome.errors;
  }
}

TEST(Host, WaitsForTheHostThatHoldsTheFarm) {
  const TempFolder folder;
  const std::string farm = folder.path / "farm.db";
  FarmFixture("[vmBetrieb]\n Rechnungsjahr\n 2025").save(folder.path);
  // Declared outside the block on purpose: the destructor of a future from std::async waits for
  // its task. Inside the block, a future declared after the lock would be destroyed before it, and
  // would wait for a program that itself waits for the lock.
  std::future<Outcome> second;
  {
    // Holds the lock on the same path that the second program gets as --farm, until the end of
    // this block.
    const FileLock first(farm);
    second = std::async(std::launch::async, [&] { return run("S01 --farm " + farm); });
    // Still running after 300 ms means that the program neither failed nor went ahead while the
    // lock was held. The wait also sets the least time this test takes.
    EXPECT_EQ(second.wait_for(std::chrono::milliseconds(300)), std::future_status::timeout);
  }
  // The lock is released by now, so the program can finish; get blocks until it has.
  const Outcome outcome = second.get();
  EXPECT_EQ(outcome.status, 0) << outcome.errors;
}

}  // namespace
}  // namespace vmreport
