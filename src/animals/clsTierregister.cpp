#include "animals/clsTierregister.h"

#include "animals/dialogs/frmAusgaenge.h"
#include "animals/dialogs/frmBestandeslisten.h"
#include "animals/dialogs/frmEingaenge.h"
#include "animals/dialogs/frmEinzeltiere.h"
#include "animals/dialogs/frmTiergruppen.h"
#include "animals/stock/FillBestandesListen.h"
#include "animals/stock/FillBewegungen.h"
#include "animals/stock/FillEinzeltiere.h"
#include "animals/stock/FillTiergruppen.h"

namespace vmreport {

namespace {

/// The head of a list: the place, and the day or period and the sort order as far as its dialog asks for
/// them.
ReportFields& listHead(ReportFields& fields, const AnimalListDialog& answer) {
  fields.place();
  if (!answer.strResult2.empty()) {
    fields.period(answer.firstDay(), answer.lastDay());
  } else if (!answer.strResult1.empty()) {
    fields.set("ReferenceDate", answer.firstDay());
  }
  return answer.lSort > 0 ? fields.set("Sortierkriterium", answer.strSort) : fields;
}

bool bestandeslisten(ReportFields& fields) {
  const auto answer = ask<frmBestandeslisten>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillBestandesListen(answer->strResult, answer->lSort, answer->mlOptionBerichtsAuswahl,
                             answer->msSelectedKategorieCodes);
}

bool ausgaenge(ReportFields& fields) {
  const auto answer = ask<frmAusgaenge>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillAusgange(answer->strResult1, answer->strResult2, answer->lSort, answer->mlPreisAngabe,
                      answer->sSelectedKategorieCodes);
}

bool eingaenge(ReportFields& fields) {
  const auto answer = ask<frmEingaenge>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillEingänge(answer->strResult1, answer->strResult2, answer->lSort, answer->mlPreisAngabe,
                      answer->sSelectedKategorieCodes);
}

bool einzeltiereErfassung(ReportFields& fields) {
  const auto answer = ask<frmEinzeltiere>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillEinzeltiereErfassung(answer->strResult1, answer->strResult2, answer->lSort,
                                  answer->sSelectedKategorieCodes, answer->blankLinesPercent());
}

bool einzeltiereKontrollliste(ReportFields& fields) {
  const auto answer = ask<frmEinzeltiere>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillEinzeltiereKontrollisten(answer->strResult1, answer->strResult2, answer->lSort,
                                      answer->sSelectedKategorieCodes);
}

bool tiergruppenErfassung(ReportFields& fields) {
  const auto answer = ask<frmTiergruppen>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillTiergruppenErfassung(answer->strResult1, answer->strResult2, answer->sSelectedKategorieCodes);
}

bool tiergruppenKontrollliste(ReportFields& fields) {
  const auto answer = ask<frmTiergruppen>();
  if (!answer) return false;
  listHead(fields, *answer);
  return FillTiergruppenKontrollliste(answer->strResult1, answer->strResult2,
                                      answer->sSelectedKategorieCodes);
}

}  // namespace

clsTierregister::clsTierregister()
    : ReportDriver({
          {"Bestandeslisten", bestandeslisten},
          {"Ausgänge", ausgaenge},
          {"Eingänge", eingaenge},
          {"EinzeltiereErfassung", einzeltiereErfassung},
          {"EinzeltiereKontrollliste", einzeltiereKontrollliste},
          {"TiergruppenErfassung", tiergruppenErfassung},
          {"TiergruppenKontrollliste", tiergruppenKontrollliste},
      }) {}

}  // namespace vmreport
