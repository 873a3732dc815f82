/*
 * Connects the name of each field-register report to a function that prepares it. Such a function
 * asks the user for the choices, writes the head of the report into the fields, and then hands the
 * same choices to the report's Fill function. It returns false before touching the fields when the
 * dialog isn't confirmed, and otherwise returns the result of the Fill function. Reports tied to a
 * rule book also put the text of the edition that applies to the chosen year into their head.
 */
#include "fieldregister/clsSchlagregister.h"

#include <iterator>
#include <map>

#include "driver/CoverSheet.h"
#include "fieldregister/checks/FillBodenbedeckung.h"
#include "fieldregister/checks/FillOELNoeklAusgleich.h"
#include "fieldregister/dialogs/clsDialogProxy.h"
#include "fieldregister/dialogs/frmSGErnteuebersicht.h"
#include "fieldregister/dialogs/frmSGInventar.h"
#include "fieldregister/dialogs/frmSGInventarBewegungen.h"
#include "fieldregister/dialogs/frmSGVerwendung.h"
#include "fieldregister/dialogs/frmSRArbeitsrapport.h"
#include "fieldregister/dialogs/frmSRBewirtParzellen.h"
#include "fieldregister/dialogs/frmSRFruchtfolgerapport.h"
#include "fieldregister/dialogs/frmSRKostenErtraege.h"
#include "fieldregister/dialogs/frmSRParzelleKultur.h"
#include "fieldregister/rotation/FillFruchtfolge.h"
#include "fieldregister/rotation/FillFruchtfolgerapport.h"
#include "fieldregister/sheets/FillArbeitsrapport.h"
#include "fieldregister/sheets/FillParzellenblatt.h"
#include "fieldregister/stock/FillErnteuebersicht.h"
#include "fieldregister/stock/FillInventar.h"
#include "fieldregister/stock/FillInventarbewegungen.h"
#include "fieldregister/stock/FillVerwendungen.h"
#include "fieldregister/usage/FillArbeitskraefte.h"
#include "fieldregister/usage/FillBewirtParzellen.h"
#include "fieldregister/usage/FillDuengereinsatz.h"
#include "fieldregister/usage/FillDuengerrapport.h"
#include "fieldregister/usage/FillKostenErtraege.h"
#include "fieldregister/usage/FillMaschinenZugkraft.h"
#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"
#include "gmf/FillGMF.h"
#include "nutrientbalance/balance/FillSuisseBilanz.h"

namespace vmreport {

namespace {

/// The text keys of a rule book's editions, each by the year from which it applies.
using Editions = std::map<std::int16_t, const char*>;

/// The oldest edition also stands for the years before it.
std::string edition(const Editions& editions, std::int16_t year) {
  // upper_bound finds the first edition after the year, so the one before it applies. With
  // editions from 2014, 2015, 2016 and 2018, the year 2017 finds 2018 and steps back to 2016,
  // while 2020 finds the end and steps back to 2018. For 2013 the search already stops at the
  // first entry, which has none before it. The map must not be empty.
  const auto next = editions.upper_bound(year);
  return gResource->GetText((next == editions.begin() ? next : std::prev(next))->second);
}

// Passed to ask() to prepare the dialog: with the year box locked, the user can't pick another
// year there. The other controls stay as they are.
void currentYearOnly(frmE50SelectYearSollIst& dialog) {
  dialog.cboJahr.Enabled = false;
}

/// The head of a report on one farm year.
ReportFields& head(ReportFields& fields, std::int16_t year) {
  return fields.place().year(year).contact();
}

/// The head of a report that the farmer shows to the inspector.
ReportFields& proofHead(ReportFields& fields, std::int16_t year) {
  return head(fields, year).plan(year);
}

bool fruchtfolge(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  // The head takes the year as a number, the Fill function takes the dialog's text.
  proofHead(fields, answer->year());
  return FillFruchtfolge(answer->strResult, answer->bSollIst);
}

bool fruchtfolgerapport(ReportFields& fields) {
  const auto answer = ask<frmSRFruchtfolgerapport>();
  if (!answer) return false;
  // The head names the single year iBetriebsjahr, while the report itself gets the list of years
  // in strJahre.
  head(fields, answer->iBetriebsjahr);
  return FillFruchtfolgerapport(answer->strJahre, answer->strParzellen, answer->bytSollIst);
}

bool biodiversitaetsfoerderung(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  proofHead(fields, answer->year());
  return FillOELNoeklAusgleich(answer->strResult, answer->bSollIst);
}

bool bodenbedeckung(ReportFields& fields) {
  // Years without an entry keep the edition before them, so 2017 still gets "300.43". A new
  // edition needs only its first year here.
  const Editions editions = {{2014, "300.37"}, {2015, "300.38"}, {2016, "300.43"}, {2018, "300.44"}};
  const auto answer = ask(currentYearOnly);
  if (!answer) return false;
  proofHead(fields, answer->year()).set("Auflage", edition(editions, answer->year()));
  return FillBodenbedeckung(answer->strResult, answer->bSollIst);
}

bool suisseBilanz(ReportFields& fields) {
  // The years 2017 and 2020 have no entry of their own and take those of 2016 and 2019.
  const Editions editions = {{2011, "300.32"}, {2012, "300.33"}, {2013, "300.34"},
                             {2014, "300.35"}, {2015, "300.36"}, {2016, "300.39"},
                             {2018, "300.42"}, {2019, "300.45"}, {2021, "300.46"}};
  const auto answer = ask(currentYearOnly);
  if (!answer) return false;
  proofHead(fields, answer->year()).set("Auflage", edition(editions, answer->year()));
  return FillSuisseBilanz(answer->strResult, answer->bSollIst);
}

bool bewirtschaftungsparzellen(ReportFields& fields) {
  const auto answer = ask<frmSRBewirtParzellen>();
  if (!answer) return false;
  head(fields, answer->year());
  return FillBewirtParzellen(answer->strJahr, answer->SollIst, answer->Sortierung);
}

/// A report on the parcel crops that the user chooses.
template <auto fill>
bool ofParcelCrops(ReportFields& fields) {
  // The Fill function is a template argument, so each instance is a plain function with the
  // signature that the table in the constructor needs. It must accept the year and the selection
  // of frmSRParzelleKultur.
  const auto answer = ask<frmSRParzelleKultur>();
  if (!answer) return false;
  head(fields, toInteger(answer->lBetriebsjahr));
  return fill(answer->lBetriebsjahr, answer->selection());
}

bool duengerrapport(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYear>();
  if (!answer) return false;
  head(fields, answer->year());
  return FillDuengerrapport(answer->strResult);
}

bool duengereinsatz(ReportFields& fields) {
  // Goes through the proxy instead of ask(), because in a silent request the answers come from the
  // property bag and no dialog is shown. Show() must get exactly this name, as it ignores others.
  clsDialogProxy answer;
  answer.Show("Duengereinsatz");
  if (!answer.confirmed()) return false;
  // Created after the dialog is done and alive until the function returns, so it spans the filling
  // of the report.
  const BusyPointer busy;
  fields.place()
      .year(toInteger(answer.GewaehltesBetriebsjahr))
      .period(answer.BeginDate, answer.EndDate)
      .contact();
  // Both the year and the dates are passed on, with JahrOderVonBis to tell which of them was
  // chosen.
  return FillDuengereinsatz(answer.BeginDate, answer.EndDate, answer.OptionParzelleKulturDatum,
                            answer.GewaehltesBetriebsjahr, answer.JahrOderVonBis, answer.HofduengerAnzeigen);
}

bool arbeitsrapport(ReportFields& fields) {
  // The dialog is shared with arbeitskraefte(); InvokeType tells it which of the two reports it is
  // asking for.
  const auto answer = ask<frmSRArbeitsrapport>([](auto& dialog) { dialog.InvokeType = dialog.WorkReport; });
  if (!answer) return false;
  head(fields, toInteger(answer->strResult));
  return FillArbeitsrapport(answer->strResult, answer->strSort, answer->selection());
}

bool inventarbewegungen(ReportFields& fields) {
  const auto answer = ask<frmSGInventarBewegungen>();
  if (!answer) return false;
  // Covers a period rather than a farm year, so no year is set. The head gets the product type's
  // name and the Fill function its number; they are empty and 0 when the box shows no known type.
  fields.place()
      .period(answer->mdBeginDate, answer->mdEndDate)
      .set("ProductTyp", answer->msProductTyp)
      .contact();
  return FillInventarbewegungen(answer->mdBeginDate, answer->mdEndDate, answer->mlProductTyp);
}

bool inventar(ReportFields& fields) {
  const auto answer = ask<frmSGInventar>();
  if (!answer) return false;
  // The stock list has one reference day instead of a period, so that day is set directly as
  // "BeginDate" and no end date is written.
  fields.place().set("BeginDate", answer->mdStichDatum).set("ProductTyp", answer->msProductTyp).contact();
  return FillInventar(answer->mdStichDatum, answer->mlProductTyp, fields.report());
}

bool verwendung(ReportFields& fields) {
  const auto answer = ask<frmSGVerwendung>();
  if (!answer) return false;
  // When the user chose a period, the dialog leaves the year at 0, and that 0 goes to the head as
  // well as to the Fill function.
  fields.place().year(toInteger(answer->mlGewaehltesBetriebsjahr));
  fields.period(answer->mdBeginDate, answer->mdEndDate).contact();
  return FillVerwendungen(answer->mdBeginDate, answer->mdEndDate, answer->mlProductTyp,
                          answer->mlOptionParzelleKultur, fields.report(), answer->mlGewaehltesBetriebsjahr,
                          answer->mbytJahrOderVonBis);
}

bool ernteuebersicht(ReportFields& fields) {
  const auto answer = ask<frmSGErnteuebersicht>();
  if (!answer) return false;
  // The harvest overview is limited by its dates alone, so neither the head nor the Fill function
  // gets a year.
  fields.place().period(answer->mdBeginDate, answer->mdEndDate).contact();
  return FillErnteuebersicht(answer->mdBeginDate, answer->mdEndDate, answer->mlOptionParzelleKultur);
}

bool arbeitskraefte(ReportFields& fields) {
  const auto answer = ask<frmSRArbeitsrapport>([](auto& dialog) { dialog.InvokeType = dialog.LabourReport; });
  if (!answer) return false;
  head(fields, toInteger(answer->strResult));
  // Here the year goes on as a number, whereas FillArbeitsrapport takes the same answer as text.
  return FillArbeitskraefte(toLong(answer->strResult), answer->strSort, answer->selection());
}

bool kostenErtraege(ReportFields& fields) {
  const auto answer = ask<frmSRKostenErtraege>();
  if (!answer) return false;
  head(fields, toInteger(answer->GewaehltesBetriebsjahr));
  return FillKostenErtraege(answer->GewaehltesBetriebsjahr, answer->OptionParzelleKultur, answer->Sortierung);
}

bool gmf(ReportFields& fields) {
  // Both maps must hold the same years, or a report would pair a version with an edition from
  // another year. For 2020 both fall back to 2019, giving "340.16" and "340.17".
  const Editions versions = {{2014, "340.8"},  {2015, "340.9"},  {2016, "340.12"},
                             {2018, "340.14"}, {2019, "340.16"}, {2021, "340.18"}};
  const Editions editions = {{2014, "340.3"},  {2015, "340.11"}, {2016, "340.13"},
                             {2018, "340.15"}, {2019, "340.17"}, {2021, "340.19"}};
  const auto answer = ask(currentYearOnly);
  if (!answer) return false;
  const std::int16_t year = answer->year();
  // Unlike the proof reports, this head has the adviser and the plan date in place of plan().
  head(fields, year).adviser(year).planDate(year);
  fields.set("GMFVersion", edition(versions, year)).set("Auflage", edition(editions, year));
  return FillGMF(answer->strResult, answer->bSollIst);
}

}  // namespace

// A new report needs an entry here and a function that takes the fields and returns whether it was
// filled. Parzellenblatt, SGParzellenblatt and Maschinen share one template and differ only in
// their Fill function.
clsSchlagregister::clsSchlagregister()
    : ReportDriver({
          {"PERDeckblatt", coverSheet},
          {"Fruchtfolge", fruchtfolge},
          {"Fruchtfolgerapport", fruchtfolgerapport},
          {"Biodiversitaetsfoerderung", biodiversitaetsfoerderung},
          {"Bodenbedeckung", bodenbedeckung},
          {"SuisseBilanz", suisseBilanz},
          {"Bewirtschaftungsparzellen", bewirtschaftungsparzellen},
          {"Parzellenblatt", ofParcelCrops<FillParzellenblatt>},
          {"Duengerrapport", duengerrapport},
          {"Duengereinsatz", duengereinsatz},
          {"Arbeitsrapport", arbeitsrapport},
          {"Inventarbewegungen", inventarbewegungen},
          {"Inventar", inventar},
          {"Verwendung", verwendung},
          {"Ernteuebersicht", ernteuebersicht},
          {"SGParzellenblatt", ofParcelCrops<FillSGParzellenblatt>},
          {"Maschinen", ofParcelCrops<FillMaschinenZugkraft>},
          {"Arbeitskräfte", arbeitskraefte},
          {"KostenErtraege", kostenErtraege},
          {"GMF", gmf},
      }) {}

}  // namespace vmreport
