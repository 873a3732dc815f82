// Stands where the farm application stands: asks the component for a report and prints what it prepared.

#include <cerrno>
#include <iostream>
#include <sstream>
#include <system_error>

#include "frame/basMain.h"
#include "host/Catalogue.h"
#include "host/Export.h"
#include "host/FileLock.h"
#include "host/Options.h"
#include "host/Printer.h"
#include "host/Project.h"
#include "host/Refusal.h"
#include "host/Request.h"
#include "host/Sample.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

/// The year that the user wants, if the farm has it; else its newest one.
std::int16_t chooseYear(Connection& farm, std::int16_t wanted) {
  std::int16_t newest = 0;
  std::string known;
  const std::string years = "SELECT DISTINCT Rechnungsjahr FROM vmBetrieb WHERE Rechnungsjahr > 0 AND " +
                            notDeleted("vmBetrieb") + " ORDER BY Rechnungsjahr";
  for (const Recordset& row : Recordset(farm, years)) {
    newest = inColumn("vmBetrieb.Rechnungsjahr", [&] { return toInteger(row["Rechnungsjahr"]); });
    known = AppendToList(known, newest, ", ");
    if (newest == wanted) return wanted;
  }
  if (known.empty()) refuse("The farm has no data for any year.");
  if (wanted == 0) return newest;
  refuse("The farm has no data for " + std::to_string(wanted) + ", only for " + known + ".");
}

void takeMissingDatabasesFromSample(Options& options) {
  if (!options.farm.empty() && !options.resource.empty() && !options.shared.empty()) return;
  const std::filesystem::path sample = sampleDatabases(projectFolder());
  if (options.farm.empty()) options.farm = sample / "farm.db";
  if (options.resource.empty()) options.resource = sample / "resource.db";
  if (options.shared.empty()) options.shared = sample / "shared.db";
}

/// The whole output, so that a slow reader of it keeps nobody from the farm.
std::string run(Options options) {
  if (options.showHelp) return Options::help;
  takeMissingDatabasesFromSample(options);

  // All reports share the farm's scratch tables: they are ours from emptying them to reading the last row.
  const FileLock ours(options.farm);
  Connection farm, resource;
  farm.Open(options.farm);
  resource.Open(options.resource);
  const std::int16_t year = chooseYear(farm, options.year);
  const Catalogue catalogue(resource, year);

  std::ostringstream out;
  const Printer printer(out, options.csv);
  if (!options.exportFolder.empty()) {
    printer.print(exportAccounts(year, options));
  } else if (options.report.empty()) {
    printer.print(catalogue.rows());
    if (!options.csv)
      out << "\n./vmreport Fruchtfolge prepares that report, ./vmreport --help tells the rest.\n";
  } else {
    printer.print(requestReport(catalogue.find(options.report), year, options, farm), farm);
  }
  return std::move(out).str();
}

}  // namespace

}  // namespace vmreport

int main(int count, char** arguments) {
  try {
    const std::string output = vmreport::run(vmreport::Options({arguments + 1, arguments + count}));
    if (!(std::cout << output << std::flush)) {
      throw std::system_error(errno, std::generic_category(), "The output could not be written");
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
