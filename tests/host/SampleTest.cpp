/*
 * Prepares the reports of the catalogue on a copy of the sample's databases, across years and with
 * several states of the farm. The fixture copies and opens the databases, connect ties a control
 * to them, prepare plays a user who confirms the dialog, and outcome turns the result into one
 * text that can be compared. Other tests look at the data itself: texts in three languages, and
 * text keys gathered from the source code. Since the tests write into the databases, what they
 * rely on is the fresh copy that each one gets.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <fstream>
#include <map>
#include <regex>
#include <set>

#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "gmf/AnimalStock.h"
#include "host/Printer.h"
#include "host/Project.h"
#include "host/Request.h"
#include "host/Sample.h"
#include "reports/TableWriter.h"
#include "support/FarmFixture.h"
#include "support/Script.h"
#include "support/TempFolder.h"
#include "vmreport.h"

// All reports of the catalogue on the sample farm.

namespace vmreport {
namespace {

struct Sample : testing::Test {
  // The folder exists before this body runs, as a member; the files must be in it before the
  // connections open them.
  Sample() {
    std::filesystem::copy(sampleDatabases(projectFolder()), folder.path);
    farm.Open(folder.path / "farm.db");
    resource.Open(folder.path / "resource.db");
  }

  // Paths, language and year come before introduce, which is handed the fixture's own connection
  // to the same farm file.
  void connect(VMRC& control, std::int16_t year) {
    control.VelmoraDatenbank(folder.path / "farm.db");
    control.ResourcenDatenbank(folder.path / "resource.db");
    control.SharedDatenbank(folder.path / "shared.db");
    control.Sprache(Deutsch);
    control.Betriebsjahr(year);
    introduce(control, farm);
  }

  /// As for a user who confirms what the dialog proposes. No error may come from the inside.
  bool prepare(VMRC& control, const Catalogue::Entry& entry, Report& report) {
    // The script answers dialogs for as long as it lives, so it has to stay in scope until the
    // report is prepared.
    const Script user([](Form& form) { form.control("cmdOK").use(); });
    // Rows of an earlier report would otherwise be taken for rows of this one.
    emptyScratchTables(farm);
    report.takesAllFields = true;
    // False is a permitted result, as for a report with nothing to list, so the result alone would
    // not reveal an error trapped on the way. The watch does, and the caller gets the result
    // unjudged.
    const ErrorWatch errors;
    const bool prepared = control.PrepareReport(entry.id, report);
    EXPECT_FALSE(errors.trapped()) << entry.name << " in " << control.Betriebsjahr() << ": " << gLastError;
    return prepared;
  }

  // Result, fields and the rows of the scratch tables in one string, so that two runs can be
  // compared with ==.
  std::string outcome(VMRC& control, const Catalogue::Entry& entry) {
    Report report;
    std::string text = prepare(control, entry, report) ? "True\n" : "False\n";
    Recordset fields = fieldsOf(report);
    text += writeTable("fields", fields);
    for (const char* name : scratchTables) {
      Recordset rows = Recordset::table(farm, name);
      text += writeTable(name, rows);
    }
    return text;
  }

  std::vector<Catalogue::Entry> reports(std::int16_t year) { return Catalogue(resource, year).entries(); }

  // One control serves the whole year, as in a session with many reports, while each report starts
  // from an empty Report.
  void prepareAll(std::int16_t year) {
    VMRC control;
    connect(control, year);
    for (const Catalogue::Entry& entry : reports(year)) {
      Report report;
      prepare(control, entry, report);
    }
  }

  // Declared before the connections and so destroyed after them: members go in reverse order, and
  // the open files must not outlive their folder.
  const TempFolder folder;
  Connection farm, resource;
};

TEST_F(Sample, EveryNameStandsOnceInEachLanguage) {
  // The expressions join the columns that identify a record apart from its language, with a slash
  // between them so that 1 and 23 differ from 12 and 3.
  const std::map<std::string, std::string> keys = {
      {"vmEigenschaft", "Typ & '/' & Elementcode & '/' & GueltigAbJahr"},
      {"vmKulturbezeichnung", "KulturNr & '/' & GueltigAbJahr"},
      {"vmKultursorte", "KulturNr & '/' & SortenNr"},
      {"vmProduktBezeichnung", "ProduktID"},
      {"vmProduktBetriebBezeichnung", "ProduktBetriebID"},
      {"vmObjektBezeichnung", "ObjektNr"}};
  for (const auto& [table, key] : keys) {
    std::map<std::string, std::string> languages;
    // Sorted by language, the digits of a record add up to "123" if each language occurs once; a
    // missing French text gives "13", a doubled German one "1123".
    for (const Recordset& row : Recordset(farm, "SELECT " + key + " AS Schluessel, Sprache FROM " + table +
                                                    " WHERE Sprache > 0 ORDER BY Sprache"))
      languages[row.text("Schluessel")] += row.text("Sprache");
    for (const auto& [record, found] : languages) EXPECT_EQ(found, "123") << table << " " << record;
  }
}

TEST_F(Sample, EveryTextKeyOfTheCodeHasItsTexts) {
  // Matches a whole string literal such as "302.1" or "#302.1": three or four digits, a point and
  // one to three digits. The captured part leaves out the # sign.
  const std::regex key(R"re("#?([1-9]\d{2,3}\.\d{1,3})")re");
  std::set<std::string> keys;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(projectFolder() / "src")) {
    std::ifstream file(entry.path());
    for (std::string line; entry.is_regular_file() && std::getline(file, line);) {
      // Skips lines without a literal and those where a comment begins before the first quote, so
      // that keys merely mentioned in comments don't count.
      if (line.find('"') == line.npos || line.find("//") < line.find('"')) continue;
      for (std::sregex_iterator found(line.begin(), line.end(), key), end; found != end; ++found)
        keys.insert(found->str(1));
    }
  }
  // With no key found, for instance after a move of the sources, the loops below would check
  // nothing and pass.
  ASSERT_FALSE(keys.empty());
  for (const eSprache language : {Deutsch, Francaise, Italiano}) {
    VMRC control;
    connect(control, 2026);
    // Replaces the German set by connect, and has to come before the database is opened and
    // gResource is asked for texts.
    control.Sprache(language);
    ASSERT_TRUE(control.OpenDatabase());
    for (const std::string& text : keys)
      EXPECT_NE(gResource->GetText(text), "") << text << " in language " << language;
  }
}

TEST_F(Sample, EveryReportWorksForAFarmWithNothingButItsRecord) {
  // The file is closed before it is replaced, and removed because std::filesystem::copy refuses to
  // overwrite an existing one. Only the farm changes; resource and shared stay those of the
  // sample.
  farm.Close();
  std::filesystem::remove(folder.path / "farm.db");
  const TempFolder bare;
  FarmFixture("[vmBetrieb]\n Rechnungsjahr\n 2026").save(bare.path);
  std::filesystem::copy(bare.path / "farm.db", folder.path);
  farm.Open(folder.path / "farm.db");
  prepareAll(2026);
}

TEST_F(Sample, EveryReportWorksInEveryYear) {
  for (const Recordset& record : Recordset(farm, "SELECT Rechnungsjahr FROM vmBetrieb"))
    prepareAll(toInteger(record["Rechnungsjahr"]));
}

// Whoever starts a farm of their own starts from this catalogue, and may record no more than kind and number.
TEST_F(Sample, EveryKindOfAnimalCountsInTheBalanceAndTheForageTest) {
  const auto animalRow = [&](VMRC& control, const char* id) {
    Report report;
    EXPECT_TRUE(control.PrepareReport(id, report)) << control.LastError();
    // The row is kept as a Record of its own, since the next report fills the same table anew
    // while the first row is still needed.
    return Record(Recordset(farm, "SELECT * FROM dummyReportData WHERE ID = '3'"));
  };
  for (const Recordset& record : Recordset(farm, "SELECT Rechnungsjahr FROM vmBetrieb")) {
    const std::int16_t year = toInteger(record["Rechnungsjahr"]);
    VMRC control;
    connect(control, year);
    control.WriteProperty("silent", true);
    for (const Recordset& kind :
         Recordset(farm, "SELECT * FROM vmEigenschaft WHERE Typ = 905 AND Sprache = 1")) {
      SCOPED_TRACE(kind.text("Text") + " in " + std::to_string(year));
      // With the other animals gone, whatever the two reports show comes from the one kind
      // inserted next.
      farm.Execute("DELETE FROM vmGETier");
      farm.Execute(
          "INSERT INTO vmGETier (BetriebsJahr, SollIst, Tierkategorie, Unterkategorie, Plätze)"
          " VALUES (:year, 1, :category, :kind, 30)",
          {{"year", year}, {"category", kind["Bezugselementcode"]}, {"kind", kind["Elementcode"]}});
      const Record balance = animalRow(control, "S06"), forage = animalRow(control, "S20");
      for (const char* excretion : {"dbl6", "dbl7", "dbl8", "dbl9", "dbl10"})
        EXPECT_GT(balance.number(excretion), 0) << excretion;

      constexpr std::int32_t firstPigsOrPoultry = 200;
      const bool livesOnForage = kind.whole("Bezugselementcode") < firstPigsOrPoultry;
      EXPECT_EQ(forage.number("sgl3"), 30) << "its animals are listed";
      // Compares two truths, so it fails both ways: when an animal that lives on forage has no
      // ration tested, and when pigs or poultry have one. A category of 200 already belongs to the
      // latter.
      EXPECT_EQ(forage.whole("n1") != GmfGruppe::UebrigeTiere && forage.number("sgl7") > 0, livesOnForage)
          << "its ration is tested";
    }
  }
}

TEST_F(Sample, OnlyAnimalRegisterAndFarmDataGoOnAfterAFieldThatRefusesItsValue) {
  // The flag says whether the report is expected to go on after the field that fails.
  const std::pair<const char*, bool> cases[] = {{"S02", false}, {"D02", false}, {"T01", true}, {"E05", true}};
  for (const auto& [id, goesOn] : cases) {
    SCOPED_TRACE(id);
    VMRC control;
    connect(control, 2026);
    control.WriteProperty("silent", true);
    emptyScratchTables(farm);
    // A field of kind Date stands where the report wants to write a place name, which makes it
    // refuse the value.
    Report report{{ParameterField("Ort", Kind::Date)}, {}, true};
    // An old value is put in first, so that the check for an empty list below shows it was cleared
    // even though the new one was refused.
    report.ParameterFields[0].AddCurrentValue(Date());
    const ErrorWatch errors;
    EXPECT_EQ(control.PrepareReport(id, report), goesOn);
    EXPECT_EQ(errors.trapped(), !goesOn);
    EXPECT_TRUE(report.ParameterFields[0].CurrentValues().empty());
    EXPECT_EQ(report.ParameterFields.size() > 1, goesOn) << "the fields after it";
    EXPECT_EQ(farm.exists("SELECT * FROM dummyReportData"), goesOn);
  }
}

TEST_F(Sample, NoReportFeelsThoseBeforeIt) {
  std::vector<Catalogue::Entry> order = reports(2026);
  std::map<std::string, std::string> alone;
  // The yardstick: each report with a control that has prepared nothing before.
  for (const Catalogue::Entry& entry : order) {
    VMRC control;
    connect(control, 2026);
    alone[entry.id] = outcome(control, entry);
  }
  VMRC control;
  connect(control, 2026);
  // Now one control prepares them in sequence, first forwards and then backwards. For A, B, C that
  // is A B C C B A, so for two different reports each has once run before the other.
  for (int round = 0; round < 2; ++round) {
    for (const Catalogue::Entry& entry : order)
      EXPECT_TRUE(outcome(control, entry) == alone[entry.id]) << entry.name;
    std::ranges::reverse(order);
  }
}

}  // namespace
}  // namespace vmreport
