#include "fieldregister/clsSchlagregister.h"

#include <iterator>
#include <map>

#include "fieldregister/checks/FillBodenbedeckung.h"
#include "fieldregister/checks/FillOELNoeklAusgleich.h"
#include "fieldregister/dialogs/frmSRArbeitsrapport.h"
#include "fieldregister/dialogs/frmSRFruchtfolgerapport.h"
#include "fieldregister/dialogs/frmSRKostenErtraege.h"
#include "fieldregister/dialogs/frmSRParzelleKultur.h"
#include "fieldregister/rotation/FillFruchtfolge.h"
#include "fieldregister/rotation/FillFruchtfolgerapport.h"
#include "fieldregister/sheets/FillArbeitsrapport.h"
#include "fieldregister/sheets/FillParzellenblatt.h"
#include "fieldregister/usage/FillArbeitskraefte.h"
#include "fieldregister/usage/FillKostenErtraege.h"
#include "fieldregister/usage/FillMaschinenZugkraft.h"
#include "frame/basMain.h"
#include "frame/clsResource.h"
#include "frame/dialogs/frmE50SelectYear.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"
#include "nutrientbalance/balance/FillSuisseBilanz.h"

namespace vmreport {

namespace {

/// The text keys of a rule book's editions, each by the year from which it applies.
using Editions = std::map<std::int16_t, const char*>;

/// The oldest edition also stands for the years before it.
std::string edition(const Editions& editions, std::int16_t year) {
  const auto next = editions.upper_bound(year);
  return gResource->GetText((next == editions.begin() ? next : std::prev(next))->second);
}

void currentYearOnly(frmE50SelectYearSollIst& dialog) {
  dialog.cboJahr.Enabled = false;
}

/// The head of a report that the farmer shows to the inspector.
ReportFields& proofHead(ReportFields& fields, std::int16_t year) {
  return fields.place().year(year).contact().plan(year);
}

bool deckblatt(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYear>();
  if (!answer) return false;
  fields.place().street().year(answer->year()).plan(answer->year());
  return true;
}

bool fruchtfolge(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  proofHead(fields, answer->year());
  return FillFruchtfolge(answer->strResult, answer->bSollIst);
}

bool fruchtfolgerapport(ReportFields& fields) {
  const auto answer = ask<frmSRFruchtfolgerapport>();
  if (!answer) return false;
  fields.place().year(answer->iBetriebsjahr).contact();
  return FillFruchtfolgerapport(answer->strJahre, answer->strParzellen, answer->bytSollIst);
}

bool biodiversitaetsfoerderung(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  proofHead(fields, answer->year());
  return FillOELNoeklAusgleich(answer->strResult, answer->bSollIst);
}

bool bodenbedeckung(ReportFields& fields) {
  const Editions editions = {{2014, "300.37"}, {2015, "300.38"}, {2016, "300.43"}, {2018, "300.44"}};
  const auto answer = ask(currentYearOnly);
  if (!answer) return false;
  proofHead(fields, answer->year()).set("Auflage", edition(editions, answer->year()));
  return FillBodenbedeckung(answer->strResult, answer->bSollIst);
}

bool suisseBilanz(ReportFields& fields) {
  const Editions editions = {{2011, "300.32"}, {2012, "300.33"}, {2013, "300.34"},
                             {2014, "300.35"}, {2015, "300.36"}, {2016, "300.39"},
                             {2018, "300.42"}, {2019, "300.45"}, {2021, "300.46"}};
  const auto answer = ask(currentYearOnly);
  if (!answer) return false;
  proofHead(fields, answer->year()).set("Auflage", edition(editions, answer->year()));
  return FillSuisseBilanz(answer->strResult, answer->bSollIst);
}

/// A report on the parcel crops that the user chooses.
template <auto fill>
bool ofParcelCrops(ReportFields& fields) {
  const auto answer = ask<frmSRParzelleKultur>();
  if (!answer) return false;
  fields.place().year(toInteger(answer->lBetriebsjahr)).contact();
  return fill(answer->lBetriebsjahr, answer->selection());
}

bool arbeitsrapport(ReportFields& fields) {
  const auto answer = ask<frmSRArbeitsrapport>([](auto& dialog) { dialog.InvokeType = dialog.WorkReport; });
  if (!answer) return false;
  fields.place().year(toInteger(answer->strResult)).contact();
  return FillArbeitsrapport(answer->strResult, answer->strSort, answer->selection());
}

bool arbeitskraefte(ReportFields& fields) {
  const auto answer = ask<frmSRArbeitsrapport>([](auto& dialog) { dialog.InvokeType = dialog.LabourReport; });
  if (!answer) return false;
  fields.place().year(toInteger(answer->strResult)).contact();
  return FillArbeitskraefte(toLong(answer->strResult), answer->strSort);
}

bool kostenErtraege(ReportFields& fields) {
  const auto answer = ask<frmSRKostenErtraege>();
  if (!answer) return false;
  fields.place().year(toInteger(answer->GewaehltesBetriebsjahr)).contact();
  return FillKostenErtraege(answer->GewaehltesBetriebsjahr, answer->OptionParzelleKultur, answer->Sortierung);
}

}  // namespace

clsSchlagregister::clsSchlagregister()
    : ReportDriver({
          {"PERDeckblatt", deckblatt},
          {"Fruchtfolge", fruchtfolge},
          {"Fruchtfolgerapport", fruchtfolgerapport},
          {"Biodiversitaetsfoerderung", biodiversitaetsfoerderung},
          {"Bodenbedeckung", bodenbedeckung},
          {"SuisseBilanz", suisseBilanz},
          {"Parzellenblatt", ofParcelCrops<FillParzellenblatt>},
          {"Arbeitsrapport", arbeitsrapport},
          {"SGParzellenblatt", ofParcelCrops<FillSGParzellenblatt>},
          {"Maschinen", ofParcelCrops<FillMaschinenZugkraft>},
          {"Arbeitskräfte", arbeitskraefte},
          {"KostenErtraege", kostenErtraege},
      }) {}

}  // namespace vmreport
