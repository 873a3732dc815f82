/*
 * Runs clsLedrova, which reads its templates from ostExtraktion, against the small farm in 2015.
 * Two tests call Go and judge it by the messages and by what the script in the transmit program's
 * place leaves in its folder. The other two put a single template in the table and look at the
 * value gnExtract makes of it. The messages gather in one user, so both helpers clear them before
 * they act.
 */
#include <cstdlib>

#include "export/SmallFarm.h"
#include "platform/System.h"

namespace vmreport {
namespace {

struct EarlierExport : SmallFarm {
  EarlierExport() {
    ledrova.dbAccess(databases);
    ledrova.Geschäftsjahr(2015);
  }
  // place is outside the fixture's own folder, so it is removed here; otherwise the next test
  // would find a transmitter already installed.
  ~EarlierExport() override { std::filesystem::remove_all(place); }

  std::string toldByRun() {
    user.messages.clear();
    ledrova.Go();
    return told();
  }
  Value valueOf(const Value& statement) {
    Connection& shared = *databases.getDB(DBC_SHARED);
    // The template under test is then the only one in the table. Its ID has an apostrophe, which
    // would end a quoted SQL text too early if the lookup did not escape it.
    shared.Execute("DELETE FROM ostExtraktion");
    Recordset::table(shared, "ostExtraktion")
        .Add({{"ID", "l'été"}, {"GueltigAbJahr", 2015}, {"GueltigBisJahr", 2015}, {"Abfrage", statement}});
    user.messages.clear();
    return ledrova.gnExtract("l'été");
  }

  const Path place = Path(programFolder()) / "Ledrova";
  clsLedrova ledrova;
};

TEST_F(EarlierExport, TransmitsItsFeaturesInAnsi) {
  const Path program = installTransmitter(place);
  change("farm.db", "UPDATE vmGrundstueck SET Gemeinde = 'Münsingen'");
  EXPECT_EQ(toldByRun(), "");
  EXPECT_EQ(read(place / "arguments"), "/T:7; /M:1234; /J:2015; /H:VELMORA; /F:" + textFile.string() + "\n");
  EXPECT_FALSE(exists(textFile));

  const std::string sent = read(place / "sent");
  EXPECT_TRUE(sent.starts_with(
      "Betrieb;Jahr;Merkmal;Wert;Index;Schnittstelle;Text;\r\n00700001234;2015;M205_0100_09000;60.5;0;2;;\r\n"));
  // \xFC is ü as a single ANSI byte; UTF-8 would need two.
  for (const char* line : {";M205_0100_100000;350;4100;2;;\r\n", ";M1140_10100_100000;;1;2;M\xFCnsingen;\r\n",
                           ";M300_1110_2010;3;", ";M1150_10120_100020;3.5;", ";M1150_10220_105000;760;5200;"})
    EXPECT_TRUE(holds(sent, line)) << line;
  for (const char* absent : {";P", "M220_", "M1140_10800", "Inventory"})
    EXPECT_FALSE(holds(sent, absent)) << absent;

  // The script has already copied the file when it exits with 1. The exit status alone makes the
  // run a failure, and the file is kept, so remove finds it.
  installTransmitter(place, "exit 1");
  EXPECT_TRUE(holds(toldByRun(), "nicht übermittelt"));
  EXPECT_TRUE(std::filesystem::remove(textFile));

  std::filesystem::remove(program);
  EXPECT_TRUE(holds(toldByRun(), "nicht übermittelt"));
  EXPECT_TRUE(exists(textFile));
}

TEST_F(EarlierExport, TellsWhyItDoesNotRun) {
  // No transmitter is installed yet. Each step below then changes one thing more, which shows the
  // order of the checks.
  EXPECT_EQ(toldByRun(), heading + "Die Datei\r\n" + place.string() +
                             "/Ostrel.Ledrova.TransmitCommand.exe.config\r\nist nicht vorhanden!");
  installTransmitter(place);
  change("shared.db", "UPDATE ostExtraktion SET Abfrage = replace(Abfrage, ' 2 ', ' 1.5 ')");
  EXPECT_EQ(toldByRun(), "Die Version der Tabelle ostExtraktion genügt nicht!\r\n\r\nVersion : \t1.5");
  change("shared.db", "DELETE FROM ostExtraktion");
  EXPECT_TRUE(toldByRun().starts_with(heading + "Merkmal 'M100_0100_09100' nicht gefunden!Die Version"));
  // The templates are still gone, but only the missing number is told, so the numbers are checked
  // before the version. The null office counts as 0.
  change("farm.db", "UPDATE vmBetrieb SET BuchstellennummerAktuel = NULL, Sprache = 2");
  EXPECT_EQ(toldByRun(),
            "Erreur dans VELMORA: Extraction des données pour OSTREL.Ledrova!\r\n\r\n"
            "Numéro de la fiduciaire ou numéro du mandant manque!\r\n\r\n"
            "Numéro de la fiduciaire : \t0\r\nNuméro du mandant : \t\t1234");
  EXPECT_FALSE(exists(place / "arguments"));
}

TEST_F(EarlierExport, FillsTemplatesAndAddsTheirRows) {
  setenv("TESTED_PROGRAM_VERSION", "3.50", 1);
  ledrova.ApplicationName("Tested");
  ledrova.Sprache(2);
  ledrova.GetKostenkontenPräfix();  // the farm's cost units begin with T, and it has no cost centres
  const auto shown = [](const std::string& text) {
    return "SELECT \"" + text + "\" AS Wert FROM vmTierart WHERE Code = 2010";
  };
  // $1 becomes the year 2015, so $10 gives 20150, while the small $k stays as it is. In a range
  // the lower number is filled up with 0 and the upper one with 9: 400 to 499 becomes 4000 to
  // 4999.
  const std::pair<std::string, Value> cases[]{
      {shown("$1 $10 $2 $K $k §T a#b gnKveProgrammversion()"), "2015 20150 2 A $k T a_b 3.5"},
      {shown("ü between '$t400' and  '$T499', BETWEEN'$T500' AND '$T599'"),
       "ü between 'T4000' and  'T4999', BETWEEN'T5000' AND 'T5999'"},
      {shown("GNPROGRAMMVERSION()"), Null},
      {"SELECT GewichtsrahmenBis AS Wert FROM vmTierart ORDER BY Code", 1100.0},
      {"SELECT Code AS Wert FROM vmTierart WHERE Code = 0", Null},
  };
  for (const auto& [statement, value] : cases) {
    EXPECT_EQ(valueOf(statement), value) << statement;
    EXPECT_EQ(told(), "") << statement;
  }
  // Now the numbers of a range keep their three digits.
  ledrova.KVEMitNeuemKontenplan(false);
  EXPECT_EQ(valueOf(shown("BETWEEN '$T400' AND '$T499'")), Value("BETWEEN 'T400' AND 'T499'"));
}

TEST_F(EarlierExport, ShowsWhatIsWrongWithATemplate) {
  EXPECT_EQ(valueOf(Null), Value(Null));
  EXPECT_EQ(told(), heading + "SQL Abfrage für ID = 'l'été' nicht definiert!");

  EXPECT_EQ(valueOf("DELETE FROM vmGrundstueck"), Value(Null));
  EXPECT_TRUE(holds(told(), "Only a statement that reads")) << told();
  EXPECT_TRUE(databases.getDB(DBC_KVE)->exists("SELECT * FROM vmGrundstueck"));

  // The message counts characters from 1, with ä as one: BETWEEN starts at 3, the first $ is at 12
  // and its closing quote at 18, AND starts at 20, the second $ is at 25 and the last quote at 31.
  const std::string statement = "ä BETWEEN '$T4000' AND '$T4999'";
  EXPECT_EQ(valueOf(statement), Value(Null));
  ASSERT_EQ(user.messages.size(), 2u);
  EXPECT_EQ(user.messages[0].title, "l'été - NOT WELL-FORMED");
  EXPECT_EQ(user.messages[0].text,
            "p  = 12\r\np1 = 12\r\np2 = 3\r\np3 = 25\r\np4 = 20\r\np5 = 18\r\np6 = 31\r\n\r\n" + statement +
                "\r\n\r\nABBRECHEN !!!    CANCEL !!!");
  EXPECT_EQ(
      user.messages[1].text,
      heading + "Merkmal : 'l'été'\r\n\r\nA range of cost units is not well-formed\r\n\r\n" + statement);
}

}  // namespace
}  // namespace vmreport
