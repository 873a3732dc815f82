#include "animals/dialogs/frmHerdenbilanz.h"

#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "frame/dialogs/HostPeriod.h"
#include "platform/forms/User.h"
#include "refdata/AccountingPeriod.h"

namespace vmreport {

void frmHerdenbilanz::proposeAccountingPeriod() {
  const Record period = accountingPeriod(openFarm());
  for (const char* day : {"PeriodeStart", "PeriodeEnd"}) {
    if (givenDay(period[day])) gPropertyBag->WriteProperty(day, format(period[day], "Short Date"));
  }
}

std::string frmHerdenbilanz::wrongOrder() {
  return gResource->GetText("109.14");
}

void frmHerdenbilanz::fill() {
  ListvwTierkategorie.Visible = false;
  Text1.Caption = gResource->GetText("109.13");
  if (!HostPeriod::isGiven()) {
    offerPeriod(makeDate(gBetriebsjahr, 1, 1), makeDate(gBetriebsjahr, 12, 31));
    chkGruppenresultate.Value(true);
  } else {
    offerHostPeriod();
    chkGruppenresultate.Value(valueOr<bool>(gPropertyBag->ReadProperty("Gruppenresultate"), true));
  }
}

bool frmHerdenbilanz::accept() {
  if (!periodIsInOrder()) {
    if (isSilent()) throw Error(Error::InvalidArgument, wrongOrder());
    MsgBox(wrongOrder(), Message::Exclamation);
    return false;
  }
  boolResultat3 = chkGruppenresultate.Value();
  return AnimalListDialog::accept();
}

}  // namespace vmreport
