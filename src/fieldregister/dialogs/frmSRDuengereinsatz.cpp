/*
 * Turns the chosen time, order and manure option into the fields of FertiliserUseAnswers.
 */
#include "fieldregister/dialogs/frmSRDuengereinsatz.h"

#include "fieldregister/usage/FillDuengereinsatz.h"
#include "frame/basMain.h"

namespace vmreport {

void frmSRDuengereinsatz::fill() {
  BeginDate = EndDate = cancelledDate;
  optDatum.Value(true);
  trap([&] { fillTime(optVonBis); });
}

bool frmSRDuengereinsatz::accept() {
  const std::optional<Time> time = chosenTime();
  // Returns true even without a time. JahrOderVonBis is then not set here, and confirmed() is how
  // the caller tells the difference.
  if (!time) return true;
  JahrOderVonBis = time->frame;
  GewaehltesBetriebsjahr = time->year;
  BeginDate = time->first;
  EndDate = time->last;
  // The date button is asked first, then crops; parcels are what remains when neither is chosen.
  OptionParzelleKulturDatum = optDatum.Value()               ? Einsatzfolge::Datum
                              : grouping.optKulturen.Value() ? Einsatzfolge::Kultur
                                                             : Einsatzfolge::Parzelle;
  HofduengerAnzeigen = chkHofduenger.Value() ? 1 : 0;
  return true;
}

}  // namespace vmreport
