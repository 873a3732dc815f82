#include "fertilisationplan/clsDuengeplan.h"

#include "driver/CoverSheet.h"
#include "fertilisationplan/dialogs/frmDPDuengeplan.h"
#include "fertilisationplan/dialogs/frmDPDuengerzufuhr.h"
#include "fertilisationplan/lists/FillBodenanalysen.h"
#include "fertilisationplan/lists/FillDuengerzufuhr.h"
#include "fertilisationplan/lists/FillHandelsduenger.h"
#include "fertilisationplan/lists/FillHofduenger.h"
#include "fertilisationplan/lists/FillKulturenliste.h"
#include "fertilisationplan/lists/FillParzellenliste.h"
#include "fertilisationplan/plan/FillDuengeplan.h"
#include "frame/dialogs/frmE50SelectYearSollIst.h"

namespace vmreport {

namespace {

void head(ReportFields& fields, std::int16_t year) {
  fields.place().year(year).planDate(year);
}

/// A list that needs no more than the year and the plan variant.
template <auto fill>
bool list(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYearSollIst>();
  if (!answer) return false;
  head(fields, answer->year());
  return fill(answer->strResult, answer->bSollIst);
}

bool duengerzufuhr(ReportFields& fields) {
  const auto answer = ask<frmDPDuengerzufuhr>();
  if (!answer) return false;
  head(fields, answer->year());
  return FillDuengerzufuhr(answer->strResult, answer->bSollIst, answer->bytAuswahlParzellen);
}

bool duengeplan(ReportFields& fields) {
  const auto answer = ask<frmDPDuengeplan>();
  if (!answer) return false;
  head(fields, answer->year());
  return FillDuengeplan(answer->sBetriebsjahr, answer->bSollIst, answer->sSelectedParzelleKulturen);
}

}  // namespace

clsDuengeplan::clsDuengeplan()
    : ReportDriver({
          {"DPDeckblatt", coverSheet},
          {"Handelsduenger", list<FillHandelsduenger>},
          {"Hofduenger", list<FillHofduenger>},
          {"Duengerzufuhr", duengerzufuhr},
          {"Duengeplan", duengeplan},
          {"Parzellenliste", list<FillParzellenliste>},
          {"Kulturenliste", list<FillKulturenliste>},
          {"Bodenanalysen", list<FillBodenanalysen>},
      }) {}

}  // namespace vmreport
