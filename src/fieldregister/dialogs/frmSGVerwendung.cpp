/*
 * Fills the input-use dialog, with the year chosen at first, and stores its answers.
 */
#include "fieldregister/dialogs/frmSGVerwendung.h"

#include "refdata/Codes.h"

namespace vmreport {

void frmSGVerwendung::fill() {
  fillTime(optJahr);
  grouping.fill();
  products.fill(Produkttyp::Pflanzenschutzmittel);
}

bool frmSGVerwendung::accept() {
  const std::optional<Time> time = chosenTime();
  // Without a valid year the dates stay at cancelledDate, so confirmed() is false despite the true
  // here.
  if (!time) return true;
  mbytJahrOderVonBis = time->frame;
  mlGewaehltesBetriebsjahr = time->year;
  mdBeginDate = time->first;
  mdEndDate = time->last;
  mlOptionParzelleKultur = grouping.chosen();
  mlProductTyp = products.type();
  return true;
}

}  // namespace vmreport
