/*
 * Drives a VMRC as a host application does: paths, language and year first, then PrepareReport for
 * a report or PrepareControl for single figures. The fixture saves the catalogue into a temporary
 * folder and collects in events what the component passes to ReportControlError, so that the tests
 * can tell a plain refusal from a reported failure. Instances share global state such as
 * gVelmoraDB and gResource, and the last tests end a second instance while the first is still in
 * use.
 */
#include "vmreport.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "support/FarmFixture.h"
#include "support/Script.h"
#include "support/TempFolder.h"

namespace vmreport {
namespace {

constexpr const char* catalogue = R"(
[vmReport GueltigAbJahr=2020 GueltigBisJahr=2026]
ReportId | Modul          | Bezeichnung
cover    | Schlagregister | PERDeckblatt
l'herd   | tierregister   | Brieftauben
plain    |                |
odd      | "e50 "         | Grundstücke
[ReportTexte]
Textnr | Text1   | Text2
1      | Deutsch | français
)";

struct VMRCTest : testing::Test {
  VMRCTest() {
    FarmFixture(catalogue).save(folder);
    vmrc.VelmoraDatenbank(folder + "/farm.db");
    vmrc.ResourcenDatenbank(folder + "/resource.db");
    vmrc.SharedDatenbank(folder + "/shared.db");
    vmrc.Sprache(Deutsch);
    vmrc.Betriebsjahr(2026);
    vmrc.ReportControlError = [&](const std::string& error) { events.push_back(error); };
  }

  const TempFolder temporary;
  // Initialised from temporary, which therefore has to stay declared before it.
  const std::string folder = temporary.path;
  VMRC vmrc;
  Report report;
  std::vector<std::string> events;
};

TEST_F(VMRCTest, AnswersTheIntakeOfAnimalsAndTheNitrogenOfCropsByTheRulesOfItsYear) {
  FarmFixture(std::string(catalogue) + R"(
[vmTierUnterkategorie906 GueltigAbJahr906=1990 GueltigBisJahr906=2099]
Elementcode906 | Futterverzehr
10             | 56
20             | 33
)")
      .save(folder);
  vmrc.PrepareControl();
  EXPECT_EQ(vmrc.GrundfutterVerzehr(20), 33);
  EXPECT_EQ(vmrc.NBedarfskorrekturUeberdurchErtrag(80, 60, 90, 140, 0.5), 150);
  // 132.5 equals 140 - 0.5 x (60 - 45). The same call for 2010 gives 105, which equals 140 x 45 /
  // 60: the year that was set last decides.
  EXPECT_EQ(vmrc.NBedarfskorrekturNichtUeberdurchErtrag(80, 60, 45, 140, 0.5), 132.5);
  vmrc.Betriebsjahr(2010);
  EXPECT_EQ(vmrc.NBedarfskorrekturNichtUeberdurchErtrag(80, 60, 45, 140, 0.5), 105);
  EXPECT_TRUE(events.empty());

  // The cows of that year go by bands of milk yield, which this catalogue lacks.
  EXPECT_EQ(vmrc.GrundfutterVerzehr(10), 0);
  // A figure that can't be found comes back as 0, so the event is what tells it from a true zero.
  EXPECT_EQ(events.size(), 1);
}

TEST_F(VMRCTest, FindsTheDriverOfAReport) {
  const ErrorWatch errors;
  EXPECT_TRUE(vmrc.PrepareReport("plain", report));
  EXPECT_FALSE(vmrc.PrepareReport("unknown", report));
  EXPECT_FALSE(vmrc.PrepareReport("odd", report));
  // Three requests leave one event: the unknown id is refused silently, while the module of "odd"
  // is reported.
  EXPECT_EQ(events, std::vector<std::string>{"wrong module"});
  EXPECT_FALSE(errors.trapped());

  // Without this property "cover" shows a dialog and waits for the user.
  vmrc.WriteProperty("silent", true);
  EXPECT_TRUE(vmrc.PrepareReport("cover", report))
      << "the requests before it don't matter: " + vmrc.LastError();
  EXPECT_FALSE(vmrc.PrepareReport("l'herd", report));
  EXPECT_FALSE(errors.trapped()) << "a name that the driver does not know is no error";

  vmrc.Betriebsjahr(2027);
  EXPECT_FALSE(vmrc.PrepareReport("plain", report)) << "no longer valid";
}

TEST_F(VMRCTest, OpensTheDatabasesThatAreSet) {
  vmrc.SharedDatenbank(folder + "/missing.db");
  EXPECT_FALSE(vmrc.OpenDatabase());
  EXPECT_EQ(events, std::vector<std::string>{vmrc.LastError()});
  EXPECT_FALSE(vmrc.OpenDatabase()) << "still missing";

  vmrc.SharedDatenbank(folder + "/shared.db");
  EXPECT_TRUE(vmrc.OpenDatabase());
  // A new language alone doesn't make OpenDatabase open anything again. The texts stay German
  // until the changed path below forces it.
  vmrc.Sprache(Francaise);
  EXPECT_TRUE(vmrc.OpenDatabase());
  EXPECT_EQ(gResource->GetText("1"), "Deutsch") << "nothing was opened again";

  std::filesystem::copy(folder + "/farm.db", folder + "/other.db");
  vmrc.VelmoraDatenbank(folder + "/other.db");
  EXPECT_TRUE(vmrc.OpenDatabase());
  EXPECT_EQ(gVelmoraDB->DataSource(), folder + "/other.db");
  EXPECT_EQ(gResource->GetText("1"), "français");

  EXPECT_TRUE(vmrc.PrepareReport("plain", report));
  EXPECT_EQ(gVelmoraDB->State(), Connection::Closed);
}

TEST_F(VMRCTest, AnswersWithFiguresOfTheOpenFarm) {
  FarmFixture farm;
  farm.add(DataFile(
      "[vmGEParzelle Betriebsjahr=2026 SollIst=2]\n vmParzelleID\n P\n"
      "[vmGEParzelleKultur vmParzelleID=P KulturTyp=3]\n KulturNr | Fläche | BauzoneInHa\n 513 | 2.5 | 0.5\n"
      "[vmKulturstruktur Typ=435 GueltigAbJahr=2026 GueltigBisJahr=2026]\n"
      " KulturNr | Elementcode | Path\n 513 | 25 | 0.1.2.3.4\n 513 | 24 | 0.24\n",
      "farm"));
  // Only the farm's path moves to the subfolder. The catalogue with "plain" still comes from the
  // databases that the fixture saved.
  std::filesystem::create_directory(folder + "/figures");
  farm.save(folder + "/figures");
  vmrc.VelmoraDatenbank(folder + "/figures/farm.db");
  vmrc.SollIst(2);
  vmrc.PrepareControl();
  EXPECT_EQ(vmrc.OffeneAckerflaeche(), 2.5);
  EXPECT_TRUE(vmrc.PrepareReport("plain", report)) << "closes the farm";
  // 2.5 of crop 513 less 0.5 of building land gives 2. The report before it closed the farm, so
  // the figure also has to open it again.
  EXPECT_EQ(vmrc.LandwirtNutzflaeche(), 2) << "without building land";
  EXPECT_EQ(vmrc.Spezialkulturenflaeche(), 0);
  EXPECT_TRUE(vmrc.IsDuengbareFlaeche(513));
  EXPECT_FALSE(vmrc.IsDuengbareFlaeche(514));
  // The farm has no parcels under 1, which is a true 0 without an event. With 300 the figure is 0
  // as well, but an error is reported.
  vmrc.SollIst(1);
  EXPECT_EQ(vmrc.OffeneAckerflaeche(), 0);
  EXPECT_TRUE(events.empty());

  vmrc.SollIst(300);
  EXPECT_EQ(vmrc.OffeneAckerflaeche(), 0);
  EXPECT_EQ(events, std::vector<std::string>{vmrc.LastError()});
}

TEST_F(VMRCTest, GivesNoFigureBeforeItIsPrepared) {
  // The fallback suits the answer: 0 for an amount, 1 for a factor, false for a check, with one
  // event for each call. KNaehrstoffkorrigiert throws instead.
  EXPECT_EQ(vmrc.NBedarfskorrekturUeberdurchErtrag(80, 60, 90, 140, 0.5), 0);
  EXPECT_EQ(vmrc.SBNaehrstoffanfallsFaktor(2, 280), 1);
  EXPECT_FALSE(vmrc.IstBodenbedeckungZwischenkulturErfuellt(7, 2, 2015));
  EXPECT_EQ(events, std::vector(3, vmrc.LastError()));
  EXPECT_THROW(vmrc.KNaehrstoffkorrigiert(), Error);

  vmrc.PrepareControl();
  EXPECT_TRUE(vmrc.IstBodenbedeckungZwischenkulturErfuellt(7, 2, 2015));
  EXPECT_FALSE(vmrc.KNaehrstoffkorrigiert());
  EXPECT_EQ(events.size(), 3);
}

TEST_F(VMRCTest, AFigureBetweenReportsDoesNotHoldTheLanguage) {
  vmrc.PrepareControl();
  EXPECT_TRUE(vmrc.PrepareReport("plain", report));
  // The figure opens the farm again between two reports. The next PrepareReport must still take up
  // the language that was changed since.
  vmrc.OffeneAckerflaeche();
  vmrc.Sprache(Francaise);
  EXPECT_TRUE(vmrc.PrepareReport("plain", report));
  EXPECT_EQ(gResource->GetText("1"), "français");

  vmrc.PrepareControl();
  vmrc.Sprache(Deutsch);
  EXPECT_TRUE(vmrc.PrepareReport("plain", report));
  EXPECT_EQ(gResource->GetText("1"), "Deutsch") << "though the farm was open";

  vmrc.PrepareControl();
  vmrc.OffeneAckerflaeche();
  EXPECT_EQ(gVelmoraDB->State(), Connection::Opened) << "for the next figure";
}

TEST_F(VMRCTest, FailsPlainlyWhenAnotherInstanceEndsDuringADialog) {
  // Answers the dialog of "cover". The other instance ends while the request is running, and cmdOK
  // then lets the dialog return, so that the request itself has to notice the loss.
  const Script farmer([](Form& form) {
    { const VMRC other; }
    form.control("cmdOK").use();
  });
  EXPECT_FALSE(vmrc.PrepareReport("cover", report));
  EXPECT_EQ(vmrc.LastError(), "The component was closed by another instance of VMRC");
  EXPECT_EQ(events, std::vector<std::string>{vmrc.LastError()});
  EXPECT_THROW(vmrc.ReadProperty("silent"), Error) << "released once the request is over";
}

TEST_F(VMRCTest, FailsPlainlyAfterTheEndOfAnotherInstance) {
  vmrc.WriteProperty("silent", true);
  EXPECT_EQ(vmrc.GetPropertyCount(), 1);
  { const VMRC other; }
  EXPECT_FALSE(vmrc.OpenDatabase());
  vmrc.WriteProperty("silent", true);
  // Has to stop the test when it fails, because events[1] is read next. The first event comes from
  // OpenDatabase, the second from WriteProperty, which reports where ReadProperty throws.
  ASSERT_EQ(events.size(), 2u);
  EXPECT_EQ(events[1], "VMRC.WriteProperty: " + vmrc.LastError());
  EXPECT_THROW(vmrc.ReadProperty("silent"), Error);
}

}  // namespace
}  // namespace vmreport
