/*
 * Asks for a year, a sort order and one of the variants active in that year. A click or change in
 * the year box reloads the variants, and accept() copies the choice into the public fields. A
 * silent request reads no control: it takes the current farm year and the active variant.
 */
#include "fieldregister/dialogs/frmSRBewirtParzellen.h"

#include "frame/Farm.h"
#include "platform/Text.h"

namespace vmreport {

frmSRBewirtParzellen::frmSRBewirtParzellen() {
  lblJahr.Caption = lblVarianten.Caption = "";
  cboJahr.Click = cboJahr.Change = [this] { fillActiveVariants(); };
}

void frmSRBewirtParzellen::fill() {
  fillYears(cboJahr);
  fillSortOrders(cboSort, "1016");
}

void frmSRBewirtParzellen::fillActiveVariants() {
  cboVarianten.Clear();
  for (Recordset& variant :
       openFarm().rows("SELECT VarianteID, Bezeichnung FROM vmVariante WHERE Betriebsjahr = :year"
                       " AND aktiv = TRUE AND Bezeichnung IS NOT NULL ORDER BY VarianteID",
                       {{"year", leadingNumber(cboJahr.Text())}})) {
    cboVarianten.AddItem(variant.text("Bezeichnung"), variant.whole("VarianteID"));
  }
  // Selects the last entry, which has the highest VarianteID; an empty list gives -1.
  cboVarianten.ListIndex(static_cast<int>(cboVarianten.items().size()) - 1);
}

bool frmSRBewirtParzellen::accept() {
  if (!acceptYearAndVariant(strJahr, SollIst, actualVariant)) return false;
  Sortierung = cboSort.ItemData();
  return true;
}

void frmSRBewirtParzellen::answerSilently() {
  SollIst = valueOr<Byte>(activeVariant(), actualVariant);
  strJahr = std::to_string(gBetriebsjahr);
}

}  // namespace vmreport
