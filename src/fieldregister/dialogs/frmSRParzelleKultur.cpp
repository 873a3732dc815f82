/*
 * Lets the user tick parcel crops of one farm year in a tree that follows the year box. accept()
 * puts the ticked keys into the hidden MyList, which selection() relies on, so selection() has to
 * come after it.
 */
#include "fieldregister/dialogs/frmSRParzelleKultur.h"

#include "frame/Farm.h"
#include "frame/clsListenAuswahl.h"

namespace vmreport {

frmSRParzelleKultur::frmSRParzelleKultur() {
  MyList.Visible = false;
  cboJahr.Click = cboJahr.Change = [this] { fillTree(); };
}

std::string frmSRParzelleKultur::selection() const {
  return clsListenAuswahl().GetSelectedKategorieSpecialString(*this);
}

void frmSRParzelleKultur::fill() {
  fillYears(cboJahr);
  ticks.optAlle.Value(true);
}

void frmSRParzelleKultur::fillTree() {
  // Without a readable year the tree is left as it is.
  if (const std::string year = yearIn(cboJahr); !year.empty())
    TvwParzellen.fill(toInteger(year), actualVariant);
}

bool frmSRParzelleKultur::accept() {
  lBetriebsjahr = CLngNZ(yearIn(cboJahr));
  for (const std::string& id : TvwParzellen.tickedIds()) MyList.AddItem(id);
  return true;
}

}  // namespace vmreport
