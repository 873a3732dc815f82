/*
 * Fetches the fertiliser-use answers from the dialog or, in a silent request, from the host's
 * property bag.
 */
#include "fieldregister/dialogs/clsDialogProxy.h"

#include "fieldregister/usage/FillDuengereinsatz.h"
#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"

namespace vmreport {

namespace {

FertiliserUseAnswers askUser() {
  frmSRDuengereinsatz dialog;
  dialog.Show();
  return dialog;
}

FertiliserUseAnswers askHost() {
  const auto property = [](const char* name) { return gPropertyBag->ReadProperty(name); };
  // Answers not named here keep their default values. The order is fixed to Datum, as the host
  // supplies none.
  return {.JahrOderVonBis = valueOr<Byte>(property("JahrOderVonBis")),
          .GewaehltesBetriebsjahr = valueOr<std::int32_t>(property("BetriebsjahrDuengereinsatz")),
          .BeginDate = valueOr<Date>(property("BeginDateDuengereinsatz")),
          .EndDate = valueOr<Date>(property("EndDateDuengereinsatz")),
          .OptionParzelleKulturDatum = Einsatzfolge::Datum};
}

}  // namespace

void clsDialogProxy::Show(const std::string& ReportName) {
  if (ReportName != "Duengereinsatz") return;
  // Replaces the answers as a whole, so nothing of an earlier call remains.
  FertiliserUseAnswers::operator=(ReportDialog::isSilent() ? askHost() : askUser());
}

}  // namespace vmreport
