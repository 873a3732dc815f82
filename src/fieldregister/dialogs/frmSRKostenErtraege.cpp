/*
 * Asks for the year, the grouping and the sort order of the costs and revenues. The two grouping
 * buttons decide what the sort box offers: by parcel it leaves out the order by crop, by crop the
 * order by parcel.
 */
#include "fieldregister/dialogs/frmSRKostenErtraege.h"

#include "fieldregister/usage/FillKostenErtraege.h"
#include "fieldregister/usage/clsSRKostenErtraege.h"
#include "frame/clsResource.h"
#include "platform/Text.h"

namespace vmreport {

frmSRKostenErtraege::frmSRKostenErtraege() {
  optParzellen.Click = [this] { offerOrdersExcept(Kostenfolge::Kultur); };
  optKulturen.Click = [this] { offerOrdersExcept(Kostenfolge::Parzelle); };
}

void frmSRKostenErtraege::fill() {
  fillYears(cboJahr);
  optParzellen.Value(true);
}

void frmSRKostenErtraege::offerOrdersExcept(std::int32_t unsuitable) {
  cboSort.Clear();
  std::int32_t order = 0;
  // The number goes up for the skipped caption too, so the item data stays the place in the text:
  // of three captions with 2 unsuitable, 1 and 3 remain.
  for (const std::string& caption : split(gResource->GetText("1018"), "#"))
    if (++order != unsuitable) cboSort.AddItem(caption, order);
  if (!cboSort.items().empty()) cboSort.ListIndex(0);
}

bool frmSRKostenErtraege::accept() {
  GewaehltesBetriebsjahr = CLngNZ(yearIn(cboJahr));
  OptionParzelleKultur = optParzellen.Value() ? clsSRKostenErtraege::ByParcel : clsSRKostenErtraege::ByCrop;
  Sortierung = toByte(cboSort.ItemData());
  return true;
}

}  // namespace vmreport
