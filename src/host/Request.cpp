/*
 * Plays the part of the application around a VMRC control: it hands over databases, language, year
 * and proposed period, lets the control prepare one report, and turns a failure into a sentence
 * for the user. The rows stay in the farm's scratch tables, while the fields come back in the
 * Report. If preparing fails, the control's last error is preferred, then the complaint caught by
 * the callback, and only then a reason derived by whyNotPrepared.
 */
#include "host/Request.h"

#include <iostream>

#include "frame/StoredDay.h"
#include "frame/dialogs/ReportDialog.h"
#include "host/Databases.h"
#include "host/Refusal.h"
#include "platform/Dates.h"
#include "refdata/AccountingPeriod.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmAdressen.h"
#include "vmreport.h"

namespace vmreport {

// Reads the year back from the control, so Betriebsjahr must have been set before this is called.
void introduce(VMRC& control, Connection& farm) {
  const std::int16_t year = control.Betriebsjahr();
  control.WriteProperty("Betriebsjahr", year);

  const Record period(
      Recordset(farm,
                "SELECT BeginnDatTB, EndDatTB FROM vmBetrieb WHERE Rechnungsjahr = :year AND " +
                    notDeleted("vmBetrieb"),
                {{"year", year}}));
  // A missing start or end falls back to the calendar year: for 2026 that is 2026-01-01 to
  // 2026-12-31, with 1 as the first month.
  const Date first = givenDay(storedDay(period, "BeginnDatTB")).value_or(makeDate(year, 1, 1));
  control.WriteProperty("BeginnBetriebsjahr", monthOf(first));
  control.WriteProperty("PeriodeStart", first);
  control.WriteProperty("PeriodeEnd", givenDay(period["EndDatTB"]).value_or(makeDate(year, 12, 31)));

  const Recordset address(farm,
                          "SELECT LieferStrasse, LieferPLZ, LieferOrt FROM KHKAdressen WHERE AdrNr = :own",
                          {{"own", clsvmAdressen::OwnNumber}});
  for (const Column& column : address.columns()) {
    // Eof is tested first because without an address there is no row to read from. Null parts are
    // left unset.
    if (!address.Eof() && !address[column.name].isNull())
      control.WriteProperty(column.name, address[column.name]);
  }
}

bool neverHasRows(const Catalogue::Entry& entry) {
  return entry.name == "MutterAmmenkuhhaltung" || entry.name == "Schweinezucht";
}

Report requestReport(const Catalogue::Entry& entry, std::int16_t year, const Options& options,
                     Connection& farm) {
  // Rows left by an earlier report could otherwise be taken for rows of this one.
  emptyScratchTables(farm);

  VMRC control;
  std::string complaint;  // not every one becomes the last error
  control.ReportControlError = [&](const std::string& error) { complaint = error; };
  control.VelmoraDatenbank(options.farm);
  control.ResourcenDatenbank(options.resource);
  control.SharedDatenbank(options.shared);
  control.Sprache(options.language);
  control.Betriebsjahr(year);
  introduce(control, farm);
  // Written after introduce, so that a property from the command line replaces a proposed one such
  // as PeriodeStart.
  for (const auto& [name, value] : options.properties) control.WriteProperty(name, value);

  Report report;
  report.takesAllFields = true;
  // Must outlive PrepareReport, because its outcome and a variant left over are asked for
  // afterwards. It talks through std::cerr, apart from the report on std::cout.
  Farmer farmer(options, std::cin, std::cerr);
  if (!control.PrepareReport(entry.id, report)) {
    if (!control.LastError().empty()) refuse(control.LastError());
    if (!complaint.empty())
      refuse("The report \"" + entry.name + "\" of \"" + entry.module + "\" was refused: " + complaint + ".");
    refuse(whyNotPrepared(entry, farmer.outcome(), report, ReportDialog::isSilent()));
  }
  // Without this the user would get a report that ignores the requested variant.
  if (farmer.hasVariantLeft())
    refuse("The report showed no dialog in which to choose a variant; leave --variant out.");
  return report;
}

// The order of the tests matters: each one relies on the earlier ones having failed. What the
// dialog did comes first, then whether fields were set, and the catalogue is blamed only when
// neither gives a clue.
std::string whyNotPrepared(const Catalogue::Entry& entry, Farmer::Outcome dialog, const Report& report,
                           bool silent) {
  using enum Farmer::Outcome;
  const std::string theReport = "The report \"" + entry.name + "\"";
  if (dialog == Cancelled) return "The report's dialog was cancelled.";
  if (dialog == Refused)
    return "The report's dialog needs other answers than it proposes; give them with --ask.";
  if (dialog == NothingToTick && report.ParameterFields.empty()) {
    return theReport + " has nothing to show: the farm has no " +
           (entry.module == "tierregister" ? "animals" : "parcels") + " for its dialog to offer.";
  }
  // Fields are set once the answers are in, so the driver came past its dialog and only the rows
  // are missing.
  if (!report.ParameterFields.empty()) {
    return theReport + (neverHasRows(entry)
                            ? " never has rows, whatever the farm keeps: nothing computes them."
                            : " has no rows: there was nothing to list.");
  }
  if (dialog == Confirmed)
    return "An answer in the report's dialog is missing or of no use; give it with --ask. Where the dialog "
           "offers nothing to choose, the farm has no records for this report.";
  if (silent) return theReport + " was not prepared; without \"silent\" you will be told why.";
  return theReport + " is in the catalogue, but its module \"" + entry.module + "\" has none of that name.";
}

}  // namespace vmreport
