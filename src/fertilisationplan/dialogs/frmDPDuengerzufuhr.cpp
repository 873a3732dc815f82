#include "fertilisationplan/dialogs/frmDPDuengerzufuhr.h"

#include "fertilisationplan/lists/clsDPDuengerzufuhr.h"
#include "frame/Farm.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"

namespace vmreport {

void frmDPDuengerzufuhr::fill() {
  fillYears(cboJahr);
  fillVariants(cboVarianten, gBetriebsjahr);
  optAlleParzellen.Value(true);
}

bool frmDPDuengerzufuhr::accept() {
  if (!acceptYearAndVariant(strResult, bSollIst, actualVariant)) return false;
  bytAuswahlParzellen = optAlleParzellen.Value() ? Parzellenauswahl::Alle : Parzellenauswahl::Geduengte;
  return true;
}

void frmDPDuengerzufuhr::answerSilently() {
  bSollIst = valueOr<Byte>(activeVariant(), actualVariant);
  bytAuswahlParzellen =
      inColumn("AlleParzellen", [] { return valueOr<Byte>(gPropertyBag->ReadProperty("AlleParzellen")); });
  strResult = std::to_string(gBetriebsjahr);
}

}  // namespace vmreport
