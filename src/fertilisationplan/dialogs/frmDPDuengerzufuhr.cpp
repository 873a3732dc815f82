#include "fertilisationplan/dialogs/frmDPDuengerzufuhr.h"

#include "fertilisationplan/lists/clsDPDuengerzufuhr.h"
#include "frame/Farm.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "platform/Text.h"

namespace vmreport {

frmDPDuengerzufuhr::frmDPDuengerzufuhr() {
  Tag = "#1000.15";
  cboJahr.Click = cboJahr.Change = [this] { fillVariants(cboVarianten, leadingNumber(cboJahr.Text())); };
}

void frmDPDuengerzufuhr::fill() {
  fillYears(cboJahr);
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
