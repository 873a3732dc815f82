#include "animals/clsTierregister.h"

#include "animals/dialogs/frmBestandeslisten.h"
#include "animals/stock/FillBestandesListen.h"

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

}  // namespace

clsTierregister::clsTierregister()
    : ReportDriver({
          {"Bestandeslisten", bestandeslisten},
      }) {}

}  // namespace vmreport
