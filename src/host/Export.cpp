/*
 * Runs the accounting export in a temporary folder and then moves the results to the folder that
 * the options name. exportAccounts() first gets the farm's type through clsLedrova and VMRC, then
 * has clsLedrova2015 write both formats and checks each. Files are moved after both have
 * succeeded; whatever is left in the temporary folder goes with the Workshop, also when an
 * exception ends the run.
 */
#include "host/Export.h"

#include <filesystem>
#include <fstream>
#include <set>

#include "export/Transmitter.h"
#include "host/Refusal.h"
#include "platform/System.h"
#include "platform/Text.h"
#include "vmreport.h"

namespace vmreport {

namespace {

namespace fs = std::filesystem;

/// The export writes beside the farm's database and always starts the transmit program. So it gets a folder
/// of its own, with a link to the farm and, in the program's place, one that does nothing.
class Workshop {
 public:
  // The folder lies inside the target folder, so the later renames stay on one file system, and
  // parent is created along with it if need be.
  Workshop(const fs::path& parent, const fs::path& realFarm) : folder(parent / ("." + newGuid())) {
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) refuse("Nothing can be written to " + parent.string() + ": " + error.message());
    // A relative link target would be resolved from the link's own folder, so the path is made
    // absolute.
    fs::create_symlink(fs::absolute(realFarm), farm);
    fs::create_symlink("/bin/true", transmitter);
    std::ofstream{Transmitter(transmitter).ConfigFile()};
  }
  ~Workshop() {
    std::error_code ignored;
    // remove_all() deletes links and not what they point to, so the real farm database stays.
    fs::remove_all(folder, ignored);
  }

  // Collects the names before any file is moved, so the folder does not change during the
  // iteration. The extensions are matched in capitals.
  std::set<fs::path> exportFiles() const {
    std::set<fs::path> files;
    for (const fs::path& file : fs::directory_iterator(folder))
      if (file.extension() == ".TXT" || file.extension() == ".XML") files.insert(file);
    return files;
  }

  // folder has to be declared first, since the other two paths are built from it.
  const fs::path folder, farm = folder / "farm.db", transmitter = folder / Transmitter::programName;
};

/// The export's own messages end their lines as a message box does.
[[noreturn]] void fail(const std::string& reason) {
  refuse(replaceAll(reason, "\r", ""));
}

void check(const clsLedrova2015& ledrova) {
  const std::string& detail = ledrova.ReturnString();
  switch (ledrova.ReturnValue()) {
    case clsLedrova2015::Success:
      return;
    case clsLedrova2015::NoIdentity:
      fail("The farm record lacks the numbers of its accounts (BuchstellennummerAktuel, BuchhaltungAktuel).");
    case clsLedrova2015::OldTemplates:
      fail("The shared database's templates for the export are missing or too old.");
    case clsLedrova2015::NoQuery:
    case clsLedrova2015::NoTemplate:
      fail("The shared database does not say how to find the feature " + detail + ".");
    default:
      fail("The export failed: " + detail);
  }
}

}  // namespace

Recordset exportAccounts(std::int16_t year, const Options& options) {
  // Declared first and so destroyed last, after the objects that work on files in its folder.
  const Workshop workshop(options.exportFolder, options.farm);
  clsDBAccess databases;
  if (!databases.openDB(DBC_KVE, {}, workshop.farm)) refuse("The database can't be opened: " + options.farm);
  if (!databases.openDB(DBC_SHARED, {}, options.shared))
    refuse("The database can't be opened: " + options.shared);
  const auto setUp = [&](LedrovaExport& ledrova) {
    ledrova.dbAccess(databases);
    ledrova.Geschäftsjahr(year);
    ledrova.Sprache(options.language);
    ledrova.ApplicationName("VELMORA");
  };

  User nobody;
  clsLedrova figures;
  setUp(figures);
  figures.GetKostenkontenPräfix();
  VMRC control;
  control.Betriebsjahr(year);
  const std::int16_t type = control.getBetriebstyp(&figures, true);
  // A message is the one sign of failure looked at here, so it is checked before the type is used.
  if (!nobody.messages.empty()) fail(nobody.messages.front().text);

  clsLedrova2015 ledrova;
  setUp(ledrova);
  ledrova.KVEVersion("vmreport");
  ledrova.TransmitterPath(workshop.transmitter);
  ledrova.DebugSchalter(true);
  // Each run is checked before the next, so a failure in the first format stops the export before
  // the second starts.
  for (const bool asXml : {false, true}) {
    ledrova.Go(asXml);
    check(ledrova);
  }

  Recordset result{{"Name", Kind::Text}, {"Value", Kind::Text}};
  for (const fs::path& file : workshop.exportFiles()) {
    const fs::path target = fs::path(options.exportFolder) / file.filename();
    // Replaces a file of the same name from an earlier export.
    fs::rename(file, target);
    result.Add({{"Name", "Datei"}, {"Value", target.string()}});
  }
  result.Add({{"Name", "Betriebstyp"}, {"Value", type}});
  return result.Clone();
}

}  // namespace vmreport
