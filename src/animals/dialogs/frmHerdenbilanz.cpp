#include "animals/dialogs/frmHerdenbilanz.h"

#include "frame/StoredDay.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"
#include "frame/clsResource.h"
#include "frame/dialogs/HostPeriod.h"
#include "platform/forms/User.h"
#include "refdata/AccountingPeriod.h"

namespace vmreport {

std::string frmHerdenbilanz::wrongOrder() {
  return gResource->GetText("109.14");
}

void frmHerdenbilanz::fill() {
  ListvwTierkategorie.Visible = false;
  Text1.Caption = gResource->GetText("109.13");

  // The user is proposed the accounting period of the farm year. It replaces the host's for later dialogs
  // too, but where the host has given none, these go on with their farm year.
  const bool hostGivesPeriod = HostPeriod::isGiven();
  const Record accounts = isSilent() ? Record() : accountingPeriod(openFarm());
  const auto proposed = [&](const char* day) {
    const bool isNamed = givenDay(accounts[day]).has_value();
    if (isNamed && hostGivesPeriod) gPropertyBag->WriteProperty(day, format(accounts[day], "Short Date"));
    return checkedDay(day, isNamed ? accounts[day] : gPropertyBag->ReadProperty(day));
  };
  const Value first = proposed("PeriodeStart"), last = proposed("PeriodeEnd");
  if (isBlank(first) || isBlank(last)) {
    offerPeriod(makeDate(gBetriebsjahr, 1, 1), makeDate(gBetriebsjahr, 12, 31));
    chkGruppenresultate.Value(true);
  } else {
    offerPeriod(toDate(first), toDate(last));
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
