/*
 * Runs clsLedrova2015 from the reading of the templates to the start of the transmit program,
 * whose place a shell script takes. Go(false) writes the text file and hands it to the script,
 * Go(true) writes the XML file and starts nothing. A test sets up the farm, the templates or the
 * script, runs the export and then compares the files, the messages, the codes given to
 * ErrorThrown and ReturnValue. The last test goes the same way through the single call of
 * clsBravik2Farmdata.
 */
#include <cstdlib>

#include "export/SmallFarm.h"
#include "platform/forms/Screen.h"

namespace vmreport {
namespace {

struct Export : SmallFarm {
  Export() {
    ledrova.dbAccess(databases);
    ledrova.Geschäftsjahr(2015);
    ledrova.TransmitterPath(program);
    ledrova.ErrorThrown = [this](std::int32_t code) { thrown.push_back(code); };
  }

  // Sets what a host passes in place of a user at the screen. The {1} in the name looks like a
  // placeholder and has to reach the program unchanged.
  void unattended(const std::string& password) {
    ledrova.ExecuteFromFarmdata(true);
    ledrova.Treuhandstelle(7);
    ledrova.Client(1234);
    ledrova.Username("anna {1}");
    ledrova.Passwort(password);
  }
  /// Runs the export and expects these codes, the last one with this detail.
  void expectCodes(const std::vector<std::int32_t>& codes, const std::string& detail) {
    // The codes must not be empty, because the last one is compared with ReturnValue. Clearing
    // thrown lets a test call this several times.
    thrown.clear();
    ledrova.Go(false);
    EXPECT_EQ(thrown, codes);
    EXPECT_EQ(ledrova.ReturnValue(), codes.back());
    EXPECT_EQ(ledrova.ReturnString(), detail);
  }
  std::string sent() const { return timeless(read(place / "sent")); }

  // Members are initialised in the order of their declaration, so place has to stay before
  // program, and program before log. The blank in the folder's name shows that the path is passed
  // on as one piece.
  const Path place = folder.path / "transmit folder";
  const Path program = installTransmitter(place), log = program.string() + ".log";
  const Path xmlFile = folder.path / "AGROSCOPE-201500700001234.XML";
  clsLedrova2015 ledrova;
  std::vector<std::int32_t> thrown;
};

TEST_F(Export, TransmitsTheFeatureFileAndDeletesIt) {
  for (int run = 1; run <= 2; ++run) {
    // Without this the second run could pass on the file that the first one left. Both runs use
    // the same object, so rows kept from the first would show up as well.
    std::filesystem::remove(place / "sent");
    ledrova.Go(false);
    EXPECT_EQ(sent(), "\xEF\xBB\xBF" + baseline("features.txt")) << "run " << run;
  }
  EXPECT_EQ(read(place / "arguments"), "/T:7; /M:1234; /J:2015; /H:VELMORA; /F:" + textFile.string() + "\n");
  EXPECT_FALSE(exists(textFile));
  EXPECT_EQ(ledrova.ReturnValue(), 0);
  EXPECT_EQ(told(), "");
  EXPECT_EQ(Screen::MousePointer, Screen::Default);
}

TEST_F(Export, WritesTheAgroscopeFileAndSendsNothing) {
  ledrova.KVEVersion("3.4");
  ledrova.Go(true);
  EXPECT_EQ(timeless(read(xmlFile)), baseline("agroscope.txt"));
  EXPECT_EQ(told(), "Datei " + xmlFile.string() + " exportiert!");
  EXPECT_FALSE(exists(place / "arguments"));
}

TEST_F(Export, HostileTextsLeaveTheXmlWellFormed) {
  // In SQL '' stands for one apostrophe, so the stored text holds <, ', & and ]]>, which XML would
  // take for markup if they were not escaped.
  change("shared.db",
         "INSERT INTO vmEigenschaft (Typ, Sprache, GueltigAbJahr, GueltigBisJahr, Kurztext)"
         " VALUES (956, 0, 2015, 2015, '<100_2100_3200_''&]]>')");
  // XML 1.0 allows neither \x01 nor U+FFFF, even when escaped. Each becomes a blank, hence the two
  // blanks before the full stop below.
  ledrova.KVEVersion("</a>&ü\x01\uFFFF.");
  ledrova.Go(true);
  const Path parsed = folder.path / "parsed";
  const std::string command =
      "xmllint --xpath 'concat(//SoftwareversionUsed, //UID)' " + xmlFile.string() + " >" + parsed.string();
  // xmllint ends with 0 only if it could parse the file, so this is the test of well-formedness;
  // the texts are compared after it.
  ASSERT_EQ(std::system(command.c_str()), 0);
  EXPECT_EQ(read(parsed), "</a>&ü  .<100_2100_3200_'&]]>\n");
}

TEST_F(Export, AnotherYearKeepsNothingOfTheFirst) {
  ledrova.Go(false);
  ledrova.Geschäftsjahr(2016);
  ledrova.Go(false);
  EXPECT_FALSE(holds(sent(), "P220_"));
  EXPECT_TRUE(holds(sent(), ";P1150_10130_100040;0;"));  // no animals, so no unit
  ledrova.Geschäftsjahr(2017);                           // without a farm record
  expectCodes({4}, "\t0;\t0");
}

TEST_F(Export, ChecksEndTheRunWithTheirCodes) {
  // From here on errors are told by their codes alone, and told() stays empty to the end of the
  // checks.
  unattended("");
  ledrova.Treuhandstelle(8);
  expectCodes({1}, "8");
  expectCodes({1}, "8");  // the record's number has not become the host's
  ledrova.Treuhandstelle(7);
  ledrova.Client(99);
  expectCodes({2}, "99");
  ledrova.Client(1234);
  change("shared.db", "UPDATE ostExtraktion2015 SET Abfrage = replace(Abfrage, ' 3 ', ' 2.99 ')");
  expectCodes({5}, "\t2.99");
  change("shared.db", "DELETE FROM ostExtraktion2015");
  // With no template left there are two codes: 8 for a template that is not found and then 5 with
  // an empty version. ReturnValue keeps the later one.
  expectCodes({8, 5}, "\t");
  change("farm.db", "UPDATE vmBetrieb SET BuchstellennummerAktuel = 2000, BuchhaltungAktuel = NULL");
  // The templates are still missing, yet 4 is the only code, so the client's number is checked
  // before them. The office shown is the host's 7 and not the 2000 of the record.
  ledrova.Client(0);
  expectCodes({4}, "\t7;\t0");
  // All earlier faults remain, but only the missing .config file is told, so that check comes
  // first.
  ledrova.TransmitterPath("nowhere");
  expectCodes({3}, "nowhere.config");
  EXPECT_FALSE(exists(place / "arguments"));
  EXPECT_EQ(told(), "");

  ledrova.VelmoraDB(nullptr);
  ledrova.Go(false);
  EXPECT_EQ(ledrova.ReturnValue(), 0);
}

TEST_F(Export, AFeatureWithoutItsTemplateIsSentEmpty) {
  // A blank template gives code 7 and a missing one code 8. Neither ends the run: the feature is
  // sent with an empty value.
  change("shared.db", "UPDATE ostExtraktion2015 SET Abfrage = ' ' WHERE Tabelle = 205");
  expectCodes({7}, "P205_0100_09000");
  change("shared.db", "DELETE FROM ostExtraktion2015 WHERE Tabelle = 205");
  expectCodes({8}, "P205_0100_09000");
  EXPECT_TRUE(holds(sent(), ";P205_0100_09000;;0;2;;\r\n"));
}

TEST_F(Export, AnErrorCostsItsStepAndIsNoSuccess) {
  // Two faults in different steps: one message comes from a template's SQL, the other from the
  // animals of the closing inventory. The second names abc without the S that the stored account
  // begins with.
  change("farm.db",
         "UPDATE vmGETier SET Sachkonto = 'Sabc' WHERE BetriebsJahr = 2015 AND Unterkategorie = 10;"
         "UPDATE vmEigenschaft SET Wert = 5 WHERE Typ = 930 AND Elementcode = 6");
  ledrova.Go(false);
  ASSERT_EQ(user.messages.size(), 2u) << told();
  EXPECT_TRUE(user.messages[0].text.starts_with(heading + "Division by zero\r\n\r\nSELECT "));
  EXPECT_TRUE(user.messages[0].text.ends_with("\r\n\r\nDie Resultate werden unvollständig sein!"));
  EXPECT_EQ(user.messages[1].text, "clsLedrova2015.ExtractEndinventarTiere: \"abc\" is not a number 13");
  EXPECT_EQ(ledrova.ReturnValue(), clsLedrova2015::Failed);
  // The file is sent in spite of the errors. The feature ending in _100060 is missing, while other
  // features and the bookings are there.
  EXPECT_FALSE(holds(sent(), "_100060;"));
  EXPECT_TRUE(holds(sent(), ";P1150_10120_100080;1.13;"));
  EXPECT_TRUE(holds(sent(), ";abc;;5100;1100;20;10;;2500;25000;")) << "a booking without its counter account";
  EXPECT_TRUE(holds(sent(), ";1220;0;5200;2010;6;3;420;5.5;6930;")) << "and one behind it";
}

TEST_F(Export, AValueThatIsNoAmountLeavesNoHalfRow) {
  // The template now gives the text x. The expected file is the baseline without that feature's
  // row, so nothing of the row may be written before its value has proved to be a number.
  change(
      "shared.db",
      "UPDATE ostExtraktion2015 SET Abfrage = 'SELECT ''x'' AS Wert FROM vmTierart WHERE Code = 2010' WHERE Tabelle = 205");
  ledrova.Go(false);
  EXPECT_EQ(sent(), "\xEF\xBB\xBF" + replaceAll(baseline("features.txt"),
                                                "00700001234;2015;P205_0100_09000;60.5;0;2;;\r\n", ""));
  EXPECT_EQ(ledrova.ReturnValue(), clsLedrova2015::Failed);
}

TEST_F(Export, ATemplateCannotChangeTheFarm) {
  // The bytes of the database file are compared, which would show a change in any table.
  // EXPECT_TRUE with == keeps them out of the output when the test fails.
  const std::string before = read(folder.path / "farm.db");
  for (const std::string statement :
       {"DELETE FROM vmGrundstueck", "INSERT INTO vmTierart (Code) VALUES (1)"}) {
    change("shared.db", "UPDATE ostExtraktion2015 SET Abfrage = '" + statement + "' WHERE Tabelle = 205");
    ledrova.Go(false);
    EXPECT_TRUE(read(folder.path / "farm.db") == before) << statement;
    EXPECT_TRUE(told().ends_with(statement)) << told();
    EXPECT_EQ(ledrova.ReturnValue(), clsLedrova2015::Failed) << statement;
  }
}

TEST_F(Export, AFileThatCannotBeWrittenIsNotSent) {
  // A folder of the same name makes it impossible to open the text file for writing.
  std::filesystem::create_directory(textFile);
  ledrova.Go(false);
  EXPECT_TRUE(told().starts_with(heading + textFile.string() + " could not be written")) << told();
  EXPECT_EQ(ledrova.ReturnValue(), clsLedrova2015::Failed);
  EXPECT_FALSE(exists(place / "arguments"));
}

TEST_F(Export, TellsItsProgressAndRefusesARunDuringARun) {
  std::string events;
  ledrova.ProgressInitialize = [&](std::int32_t count) { events += "(" + toText(count) + ":"; };
  ledrova.ProgressValue = [&](std::int32_t row) { events += toText(row); };
  ledrova.ProgressTerminate = [&] {
    events += ")";
    EXPECT_EQ(Screen::MousePointer, Screen::Busy);
    // Starts a second run from inside the first. The refusal adds a message, so this happens once
    // and not at the end of every progress display.
    if (user.messages.empty()) ledrova.Go(true);
  };
  ledrova.Go(false);
  // Each bracket holds the announced count, a colon and the rows told: (4:1234) is a count of 4
  // followed by rows 1 to 4.
  EXPECT_TRUE(events.starts_with("(2:12)(2:12)(2:12)(4:1234)(1:1)")) << events;
  EXPECT_TRUE(events.ends_with("(1:1)(4:1234)")) << events;
  EXPECT_EQ(told(), heading + "Der Export läuft bereits!");
  EXPECT_FALSE(exists(xmlFile));
  EXPECT_EQ(sent(), "\xEF\xBB\xBF" + baseline("features.txt"));
}

TEST_F(Export, ShowsTheLogOfThisTransmission) {
  std::ofstream(log) << "of an earlier run";
  ledrova.Go(false);
  EXPECT_EQ(told(), "");

  // The script logs its arguments up to /T:, which includes the password. \374 is octal for the
  // byte FC, the ANSI ü, so the log has to be decoded before it is shown.
  installTransmitter(place, R"(printf '\r\n\r\nZur\374ck:\r\n%s' "${1%%/T:*}" >"$0.log")");
  unattended("geheim für alle");
  ledrova.Go(false);
  ASSERT_FALSE(user.messages.empty());
  // The leading line ends are dropped and the password is shown as ***.
  EXPECT_EQ(user.messages[0].text, heading + "Zurück:\r\n/U:anna {1}; /P:***; ");
  EXPECT_FALSE(exists(log));

  ledrova.DebugSchalter(true);
  ledrova.Go(false);
  EXPECT_TRUE(exists(log));
}

TEST_F(Export, AProgramThatFailsHasTransmittedNothing) {
  // A log counts as a failure even if it is empty and the script ends with 0. So do an exit status
  // other than 0 and an end by a signal.
  for (const char* ending : {R"(echo Login failed >"$0.log")", R"(: >"$0.log")", "exit 3", "kill -KILL $$"}) {
    SCOPED_TRACE(ending);
    installTransmitter(place, ending);
    user.messages.clear();
    expectCodes({6}, program);
    EXPECT_TRUE(told().ends_with("Die Datei wurde nicht übermittelt:\r\n" + textFile.string())) << told();
    EXPECT_TRUE(std::filesystem::remove(textFile));
  }
}

TEST_F(Export, KeepsTheFileThatWasNotTransmitted) {
  // The password contains the text that separates arguments and would look like a second /T:. The
  // program is not started at all.
  unattended("geheim; /T:8");
  expectCodes({6}, program);
  EXPECT_FALSE(exists(place / "arguments"));
  EXPECT_TRUE(std::filesystem::remove(textFile));

  unattended("geheim");
  std::filesystem::remove(program);
  expectCodes({6}, program);
  EXPECT_TRUE(exists(textFile));
  // One message for each of the two runs.
  EXPECT_EQ(user.messages.size(), 2u);
  EXPECT_FALSE(holds(told(), "geheim"));
}

TEST_F(Export, TheBookkeepingProgramNeedsOneCall) {
  // A new object for each call, so nothing can carry over from one call to the next. A shell would
  // run the $(x) in the password.
  const auto call = [&](std::int32_t office, const std::string& shared) {
    return clsBravik2Farmdata().Export2Ledrova(office, 1234, 2015, 3, folder.path / "farm.db", shared,
                                               program, "anna {1}", "$(x) {2}");
  };
  const Path shared = folder.path / "shared.db";
  EXPECT_EQ(call(7, ""), clsLedrova2015::Failed);
  EXPECT_EQ(call(8, shared), clsLedrova2015::OtherOffice);
  EXPECT_EQ(told(), "");
  EXPECT_EQ(call(7, "missing.db"), clsLedrova2015::Failed);
  EXPECT_TRUE(told().starts_with("Bravik2Ledrova.OpenDatabase: "));
  EXPECT_EQ(call(40000, shared), clsLedrova2015::Failed);
  EXPECT_TRUE(holds(told(), "Bravik2Ledrova.Export2Ledrova: "));
  EXPECT_FALSE(exists(place / "arguments"));

  // User name and password arrive as they were given, so neither a shell nor a placeholder has
  // changed them.
  EXPECT_EQ(call(7, shared), 0);
  EXPECT_EQ(read(place / "arguments"), "/U:anna {1}; /P:$(x) {2}; /T:7; /M:1234; /J:2015; /H:VELMORA; /F:" +
                                           textFile.string() + "; /S:\n");
  installTransmitter(place, "exit 1");
  EXPECT_EQ(call(7, shared), clsLedrova2015::NotTransmitted);
}

}  // namespace
}  // namespace vmreport
