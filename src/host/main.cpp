// Stands where the farm application stands: asks the component for a report and prints what it prepared.

#include <iostream>

#include "host/Catalogue.h"
#include "host/Databases.h"
#include "host/Options.h"
#include "host/Printer.h"
#include "host/Project.h"
#include "host/Sample.h"
#include "host/TerminalUser.h"
#include "platform/Dates.h"
#include "vmreport.h"

namespace vmreport {

namespace {

/// The year that the user wants, if the farm has it; else its newest one.
std::int16_t chooseYear(Connection& farm, std::int16_t wanted) {
  std::int16_t newest = 0;
  std::string known;
  for (const Recordset& row : Recordset(farm,
                                        "SELECT DISTINCT Rechnungsjahr FROM vmBetrieb WHERE Rechnungsjahr > 0"
                                        " AND (deleted = FALSE OR deleted IS NULL) ORDER BY Rechnungsjahr")) {
    newest = toInteger(row["Rechnungsjahr"]);
    known += (known.empty() ? "" : ", ") + std::to_string(newest);
    if (newest == wanted) return wanted;
  }
  if (known.empty()) throw Error(Error::InvalidArgument, "The farm has no data for any year.");
  if (wanted == 0) return newest;
  throw Error(Error::InvalidArgument,
              "The farm has no data for " + std::to_string(wanted) + ", only for " + known + ".");
}

/// Answers a report's dialog: with what it proposes, or as the user says who wants to be asked.
class Farmer : public TerminalUser {
 public:
  explicit Farmer(const Options& options) : TerminalUser(std::cin, std::cerr), options_(options) {}

  void answer(Form& form) override {
    if (!options_.variant.empty()) chooseVariant(form);
    options_.ask ? TerminalUser::answer(form) : form.control("cmdOK").use();
  }

 private:
  void chooseVariant(const Form& form) const {
    std::string known;
    for (Control* control : form.controls()) {
      auto* variants = dynamic_cast<ListBox*>(control);
      if (!variants || variants->Name != "cboVarianten") continue;
      for (std::size_t i = 0; i < variants->items().size(); ++i) {
        const auto& [name, id] = variants->items()[i];
        const std::string number = std::to_string(id);
        if (options_.variant == number || options_.variant == name) return variants->ListIndex(i);
        known += (known.empty() ? "" : ", ") + number + " (" + name + ")";
      }
    }
    throw Error(Error::InvalidArgument,
                known.empty() ? "This report has no variants; leave --variant out."
                              : "There is no variant " + options_.variant + ", only " + known + ".");
  }

  const Options& options_;
};

/// Hands over what reports expect to know: the farm's address, and the period that dialogs propose.
void introduce(VMRC& control, Connection& farm) {
  const std::int16_t year = control.Betriebsjahr();
  control.WriteProperty("Betriebsjahr", year);
  control.WriteProperty("BeginnBetriebsjahr", 1);
  control.WriteProperty("PeriodeStart", makeDate(year, 1, 1));
  control.WriteProperty("PeriodeEnd", makeDate(year, 12, 31));
  const auto writeRow = [&](const Recordset& row) {
    for (const Column& column : row.columns()) {
      if (!row.Eof() && !row[column.name].isNull()) control.WriteProperty(column.name, row[column.name]);
    }
  };
  writeRow(Recordset(farm,
                     "SELECT BeginnDatTB AS PeriodeStart, EndDatTB AS PeriodeEnd,"
                     " MONTH(BeginnDatTB) AS BeginnBetriebsjahr FROM vmBetrieb"
                     " WHERE Rechnungsjahr = ? AND (deleted = FALSE OR deleted IS NULL)",
                     {year}));
  writeRow(Recordset(farm, "SELECT LieferStrasse, LieferPLZ, LieferOrt FROM KHKAdressen WHERE AdrNr = 'M1'"));
}

void prepare(const std::string& id, Report& report, std::int16_t year, const Options& options,
             Connection& farm) {
  VMRC control;
  control.VelmoraDatenbank(options.farm);
  control.ResourcenDatenbank(options.resource);
  control.SharedDatenbank(options.shared);
  control.Sprache(options.language);
  control.Betriebsjahr(year);
  introduce(control, farm);
  for (const auto& [name, value] : options.properties) control.WriteProperty(name, value);

  const Farmer farmer(options);
  if (control.PrepareReport(id, report)) return;
  const std::string reason = control.LastError();
  throw Error(Error::InvalidArgument, reason.empty() ? "The report's dialog was cancelled." : reason);
}

void run(Options options) {
  const std::filesystem::path sample = sampleDatabases(projectFolder());
  if (options.farm.empty()) options.farm = sample / "farm.db";
  if (options.resource.empty()) options.resource = sample / "resource.db";
  if (options.shared.empty()) options.shared = sample / "shared.db";

  Connection farm, resource;
  farm.Open(options.farm);
  resource.Open(options.resource);
  const std::int16_t year = chooseYear(farm, options.year);
  const Catalogue catalogue(resource, year);
  const Printer printer(std::cout, options.csv);
  if (options.report.empty()) {
    printer.print(catalogue.rows());
    if (!options.csv) {
      std::cout << "\n./vmreport Fruchtfolge prepares that report, ./vmreport --help tells the rest.\n";
    }
    return;
  }

  const std::string id = catalogue.idOf(options.report);
  for (const char* table : scratchTables) farm.Execute("DELETE FROM " + std::string(table));
  Report report;
  report.takesAllFields = true;
  prepare(id, report, year, options, farm);
  printer.print(report, farm);
}

}  // namespace

}  // namespace vmreport

int main(int count, char** arguments) {
  try {
    const vmreport::Options options({arguments + 1, arguments + count});
    if (options.showHelp) {
      std::cout << vmreport::Options::help;
    } else {
      vmreport::run(options);
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
