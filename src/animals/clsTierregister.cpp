/*
 * Maps the name of each animal report to a function that asks for its terms, writes the head
 * fields and hands the answers to the function that prepares the rows. Most of these go through
 * askForList, which sets the head from whatever the dialog offered; the fattening reports and the
 * animal card set their own, and the herd balance may take its period from the host and skip the
 * dialog. The head is written before the rows are prepared. A report function passes on the result
 * of its fill function, and returns false as well when the user gave no answer.
 */
#include "animals/clsTierregister.h"

#include "animals/breeding/FillAktionsplan.h"
#include "animals/breeding/FillBelegungen.h"
#include "animals/breeding/FillFruchtbarkeitsbilanz.h"
#include "animals/breeding/FillGeburten.h"
#include "animals/breeding/FillTierkarte.h"
#include "animals/dialogs/frmAusgaenge.h"
#include "animals/dialogs/frmBehandlungen.h"
#include "animals/dialogs/frmBelegungen.h"
#include "animals/dialogs/frmBestandeslisten.h"
#include "animals/dialogs/frmEingaenge.h"
#include "animals/dialogs/frmEinzeltiere.h"
#include "animals/dialogs/frmFruchtbarkeitsbilanz.h"
#include "animals/dialogs/frmGeburten.h"
#include "animals/dialogs/frmHerdenbilanz.h"
#include "animals/dialogs/frmMilchkontrolle.h"
#include "animals/dialogs/frmTRAktionsplan.h"
#include "animals/dialogs/frmTRMasttiere.h"
#include "animals/dialogs/frmTiergruppen.h"
#include "animals/dialogs/frmTierkarte.h"
#include "animals/fattening/FillMastauswertungEinzeltiere.h"
#include "animals/fattening/FillMasttiere.h"
#include "animals/health/FillBehandlungen.h"
#include "animals/health/FillMilchkontrolle.h"
#include "animals/herd/BerechnenHerdenbilanz.h"
#include "animals/records/AnimalCodes.h"
#include "animals/stock/FillBestandesListen.h"
#include "animals/stock/FillBewegungen.h"
#include "animals/stock/FillEinzeltiere.h"
#include "animals/stock/FillTiergruppen.h"
#include "frame/ScratchTable.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"

namespace vmreport {

namespace {

/// Asks for a list and sets its head: the place, and the day or period and the sort order as far as the
/// dialog has them.
template <class Dialog>
Answer<Dialog> askForList(ReportFields& fields) {
  // Without an answer the fields stay untouched, so a cancelled dialog leaves no half-written
  // head.
  Answer<Dialog> answer = ask<Dialog>();
  if (!answer) return answer;
  fields.place();
  // A dialog that asks for one day keeps its second picker hidden and strResult2 empty. An empty
  // second day therefore means a reference date, and only a filled one means a period.
  if (!answer->strResult2.empty()) {
    fields.period(answer->firstDay(), answer->lastDay());
  } else if (!answer->strResult1.empty()) {
    fields.set("ReferenceDate", answer->firstDay());
  }
  // The orders count from 1. A dialog without sort orders keeps -1 and some dialogs start at 0,
  // and neither value may put an order into the head.
  if (answer->lSort > 0) fields.set("Sortierkriterium", answer->strSort);
  return answer;
}

// The day travels as the text from the dialog, while the head gets the same day parsed into a
// date.
bool bestandeslisten(ReportFields& fields) {
  const auto answer = askForList<frmBestandeslisten>(fields);
  if (!answer) return false;
  return FillBestandesListen(answer->strResult, answer->lSort, answer->mlOptionBerichtsAuswahl,
                             answer->msSelectedKategorieCodes);
}

// The price choice is passed on as the dialog's number, 1 for with prices and 2 for without, so
// the fill function must keep to the same numbering as MovementListDialog.
bool ausgaenge(ReportFields& fields) {
  const auto answer = askForList<frmAusgaenge>(fields);
  if (!answer) return false;
  return FillAusgange(answer->strResult1, answer->strResult2, answer->lSort, answer->mlPreisAngabe,
                      answer->sSelectedKategorieCodes);
}

bool eingaenge(ReportFields& fields) {
  const auto answer = askForList<frmEingaenge>(fields);
  if (!answer) return false;
  return FillEingänge(answer->strResult1, answer->strResult2, answer->lSort, answer->mlPreisAngabe,
                      answer->sSelectedKategorieCodes);
}

bool belegungen(ReportFields& fields) {
  const auto answer = askForList<frmBelegungen>(fields);
  if (!answer) return false;
  return FillBelegungen(answer->strResult1, answer->strResult2, answer->lSort,
                        answer->msSelectedKategorieCodes);
}

bool aktionsplan(ReportFields& fields) {
  const auto answer = askForList<frmTRAktionsplan>(fields);
  if (!answer) return false;
  return FillAktionsplan(answer->sDate1, answer->sDate2, answer->lSort, answer->msSelectedKategorieCodes);
}

bool geburten(ReportFields& fields) {
  const auto answer = askForList<frmGeburten>(fields);
  if (!answer) return false;
  return FillGeburten(answer->strResult1, answer->strResult2, answer->lSort, answer->sSelectedKategorieCodes);
}

bool behandlungen(ReportFields& fields) {
  const auto answer = askForList<frmBehandlungen>(fields);
  if (!answer) return false;
  return FillBehandlungen(answer->strResult1, answer->strResult2, answer->lSort,
                          answer->sSelectedKategorieCodes);
}

// The dialog puts the chosen weighing day into strResult1 and has no second day, so askForList
// shows it as the reference date.
bool milchkontrolle(ReportFields& fields) {
  const auto answer = askForList<frmMilchkontrolle>(fields);
  if (!answer) return false;
  return FillMilchkontrolle(answer->strResult, answer->lSort, answer->sSelectedKategorieCodes);
}

/// The host's dates serve one request: a silent one without any dialog, another when the user cancels.
bool herdenbilanz(ReportFields& fields) {
  // Both dates are read before they are blanked below. They must be blanked even if the request
  // then fails or is cancelled, or the next request would find them again.
  Value first = gPropertyBag->ReadProperty("BeginDate"), last = gPropertyBag->ReadProperty("EndDate");
  gPropertyBag->WriteProperty("BeginDate", "");
  gPropertyBag->WriteProperty("EndDate", "");
  // Only a silent request with both dates gets past the dialog. If one of them is blank, the
  // dialog is asked even in silence, and its own fill() proposes the period.
  if (!ReportDialog::isSilent() || isBlank(first) || isBlank(last)) {
    if (const auto answer = ask<frmHerdenbilanz>()) {
      first = answer->firstDay();
      last = answer->lastDay();
      // The choice goes through the property bag rather than a variable: the call below reads it
      // back, and the dialog proposes it the next time. Without a dialog, the value already in the
      // bag counts, or true if there is none.
      gPropertyBag->WriteProperty("Gruppenresultate", answer->boolResultat3);
    }
  }
  // Reached with a blank date when the dialog was cancelled and the host had not given both days.
  if (isBlank(first) || isBlank(last)) return false;
  // The dialog checks the order itself, but dates that come straight from the host have not passed
  // through it. A period of a single day is accepted, as only a negative distance is refused.
  if (daysBetween(toDate(first), toDate(last)) < 0)
    throw Error(Error::InvalidArgument, frmHerdenbilanz::wrongOrder());

  // Created after the dialog and the checks, it lives until the function returns and so spans the
  // whole calculation.
  const BusyPointer busy;
  fields.period(toDate(first), toDate(last));
  return BerechnenHerdenbilanz(toDate(first), toDate(last),
                               valueOr<bool>(gPropertyBag->ReadProperty("Gruppenresultate"), true));
}

// This dialog offers no sort orders, so lSort stays -1 and the head gets a period but no order.
bool fruchtbarkeitsbilanz(ReportFields& fields) {
  const auto answer = askForList<frmFruchtbarkeitsbilanz>(fields);
  if (!answer) return false;
  return FillFruchtbarkeitsbilanz(answer->msDate1, answer->msDate2, answer->msSelectedKategorieCodes);
}

// Uses ask directly, since this dialog has a day of its own as a date and not the text answers
// that askForList reads.
bool tierkarte(ReportFields& fields) {
  const auto answer = ask<frmTierkarte>();
  if (!answer) return false;
  fields.place().set("ReferenceDate", answer->mdStichDatum);
  return FillTierkarte(answer->mdStichDatum, answer->msSelectedTierCodes,
                       answer->mlAnzahlJahreBelegungBehandlung);
}

// The percentage is the only answer that the control list below does not take. It comes from typed
// text: the proposed "20" gives 20, and text that begins with no number gives 0.
bool einzeltiereErfassung(ReportFields& fields) {
  const auto answer = askForList<frmEinzeltiere>(fields);
  if (!answer) return false;
  return FillEinzeltiereErfassung(answer->strResult1, answer->strResult2, answer->lSort,
                                  answer->sSelectedKategorieCodes, answer->blankLinesPercent());
}

bool einzeltiereKontrollliste(ReportFields& fields) {
  const auto answer = askForList<frmEinzeltiere>(fields);
  if (!answer) return false;
  return FillEinzeltiereKontrollisten(answer->strResult1, answer->strResult2, answer->lSort,
                                      answer->sSelectedKategorieCodes);
}

bool tiergruppenErfassung(ReportFields& fields) {
  const auto answer = askForList<frmTiergruppen>(fields);
  if (!answer) return false;
  return FillTiergruppenErfassung(answer->strResult1, answer->strResult2, answer->sSelectedKategorieCodes);
}

bool tiergruppenKontrollliste(ReportFields& fields) {
  const auto answer = askForList<frmTiergruppen>(fields);
  if (!answer) return false;
  return FillTiergruppenKontrollliste(answer->strResult1, answer->strResult2,
                                      answer->sSelectedKategorieCodes);
}

// The period needs no test here as it does in askForList, because the fattening dialog always
// offers both days.
void fatteningHead(ReportFields& fields, const frmTRMasttiere& answer, const std::string& title) {
  fields.place().set("Titel", title).period(answer.firstDay(), answer.lastDay());
}

// The templates rely on the numbers that begin these titles.
bool masttiere(ReportFields& fields) {
  const auto answer = ask<frmTRMasttiere>();
  if (!answer) return false;
  // A group number above 0 means that one group was chosen. For category "Kälber" and group 3
  // named "Stall 2" the title becomes "215 Kälber - Stall 2"; with all groups it is just "215
  // Kälber".
  const std::string group = answer->lTierGruppeNr > 0 ? " - " + answer->strTierGruppeNr : "";
  fatteningHead(fields, *answer, "215 " + answer->strTierKategorie + group);
  return FillMasttiere(answer->firstDay(), answer->lastDay(), answer->lTierkategorie, answer->lTierGruppeNr);
}

bool einzelmasttiere(ReportFields& fields) {
  // The recording type is set through the callback because the dialog's fill() reads it to narrow
  // the categories and to decide whether the rearing choice is shown. Setting it on the finished
  // answer would be too late.
  const auto answer =
      ask<frmTRMasttiere>([](frmTRMasttiere& dialog) { dialog.ErfassungsArt = Erfassung::Einzeltier; });
  if (!answer) return false;
  fatteningHead(fields, *answer, "216 " + answer->strTierKategorie);
  return FillMastauswertungEinzeltiere(answer->firstDay(), answer->lastDay(), answer->lTierkategorie,
                                       answer->lTierGruppeNr, answer->lAufzuchtMonate);
}

/// A report that has a head and never any rows.
bool headOnly(ReportFields& fields, std::string_view titleKey) {
  const auto answer = ask<frmTRMasttiere>();
  if (!answer) return false;
  fatteningHead(fields, *answer, gResource->GetText(titleKey));
  // Nothing is written to the table after this, and the result is false although the user has
  // answered and the head is set.
  const ScratchTable emptied;
  return false;
}

bool mutterAmmenkuhhaltung(ReportFields& fields) {
  return headOnly(fields, "215.2");
}

bool schweinezucht(ReportFields& fields) {
  return headOnly(fields, "215.3");
}

}  // namespace

// The names on the left are the keys by which a report is requested, umlauts included, and need
// not match the function names. A new report needs a function of the same signature and an entry
// here.
clsTierregister::clsTierregister()
    : ReportDriver({
          {"Bestandeslisten", bestandeslisten},
          {"Ausgänge", ausgaenge},
          {"Eingänge", eingaenge},
          {"Belegungen", belegungen},
          {"Aktionsplan", aktionsplan},
          {"Geburten", geburten},
          {"Behandlungen", behandlungen},
          {"Milchkontrolle", milchkontrolle},
          {"Herdenbilanz", herdenbilanz},
          {"Fruchtbarkeitsbilanz", fruchtbarkeitsbilanz},
          {"Tierkarte", tierkarte},
          {"EinzeltiereErfassung", einzeltiereErfassung},
          {"EinzeltiereKontrollliste", einzeltiereKontrollliste},
          {"TiergruppenErfassung", tiergruppenErfassung},
          {"TiergruppenKontrollliste", tiergruppenKontrollliste},
          {"Masttiere", masttiere},
          {"Einzelmasttiere", einzelmasttiere},
          {"MutterAmmenkuhhaltung", mutterAmmenkuhhaltung},
          {"Schweinezucht", schweinezucht},
      }) {
  passOverRefusedValues();
}

}  // namespace vmreport
