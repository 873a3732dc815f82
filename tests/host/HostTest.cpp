#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <iterator>

#include "platform/System.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

struct Outcome {
  int status;
  std::string output, errors;
};

/// Runs the program as a shell does.
Outcome run(const std::string& arguments, const std::string& input = {}) {
  const TempFolder folder;
  const auto file = [&](const char* name) { return (folder.path / name).string(); };
  const auto read = [&](const char* name) {
    std::ifstream stream(file(name));
    return std::string(std::istreambuf_iterator<char>(stream), {});
  };
  std::ofstream(file("in")) << input;
  const int status = std::system((programFolder() + "/vmreport " + arguments + " <" + file("in") + " >" +
                                  file("out") + " 2>" + file("errors"))
                                     .c_str());
  return {status, read("out"), read("errors")};
}

TEST(Host, PreparesReports) {
  const struct {
    const char *arguments, *input, *output;
  } cases[]{
      {"", "", "\nS01      | PERDeckblatt "},
      {"--csv --year 2020", "", "\nS01,PERDeckblatt,schlagregister\n"},
      {"S01", "", "\nBetriebsjahr    | 2026\n"},
      {"perdeckblatt --year 2020 --language fr", "", "| Conseil agricole: "},
      {"S01 --set LieferPLZ=0815", "", "\nOrt             | 0815 Münsingen\n"},
      {"S01 --csv", "", "Ort,Strasse,Betriebsjahr,DuengeplanDatum,Beratername\n3110 Münsingen,"},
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

TEST(Host, SaysWhatIsWrongAndWhatWouldWork) {
  const struct {
    const char *arguments, *errors;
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
  };
  for (const auto& [arguments, errors] : cases) {
    const Outcome outcome = run(arguments);
    EXPECT_NE(outcome.status, 0) << arguments;
    EXPECT_EQ(outcome.output, "") << arguments;
    EXPECT_NE(outcome.errors.find(errors), std::string::npos) << arguments << ": " << outcome.errors;
  }
}

}  // namespace
}  // namespace vmreport
