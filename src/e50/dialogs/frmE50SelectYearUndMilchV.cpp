/*
 * Offers the animal categories that fit the year in the box and turns the ticked ones into a list
 * of bare codes. Each click or change in the box rebuilds the category list, so the ticks belong
 * to the year last entered. On confirmation the year is read once more into the result, and an
 * empty result is what the caller sees as not confirmed.
 */
#include "e50/dialogs/frmE50SelectYearUndMilchV.h"

#include "frame/Farm.h"
#include "frame/clsResource.h"
#include "refdata/CodeConditions.h"

namespace vmreport {

namespace {

/// The milk year reaches into the next calendar year. The categories and their names are those of the host's
/// farm year, whichever year is chosen.
const std::string categoriesWithDeliveries =
    "SELECT code.Elementcode, " + nameOfCode(Codefamilie::Tierkategorien, "code.Elementcode") +
    " AS Bezeichnung FROM " + codesInOrder(Codefamilie::Tierkategorien) +
    " AS code WHERE code.Elementcode IN (SELECT Tierkategorie FROM vmGEMilchlieferung"
    " WHERE Betriebsjahr BETWEEN :chosen AND :chosen + 1)"
    " ORDER BY code.Elementcode";

}  // namespace

frmE50SelectYearUndMilchV::frmE50SelectYearUndMilchV() {
  Tag = "#1000.15";
  MyList.Visible = false;
  cboJahr.Click = cboJahr.Change = [this] { FillTierkategorien(); };
}

void frmE50SelectYearUndMilchV::FillTierkategorien() {
  ListvwTierkategorie.Clear();
  ListvwTierkategorie.ColumnHeader = gResource->GetText("153.23");
  const std::string chosen = yearIn(cboJahr);
  // Without a year the list keeps its heading but gets no rows, and toInteger never sees an empty
  // text.
  if (chosen.empty()) return;
  for (const Recordset& category : openFarm().rows(categoriesWithDeliveries, {{"chosen", toInteger(chosen)}}))
    ListvwTierkategorie.Add("a" + category.text("Elementcode"), category.text("Bezeichnung"));
}

bool frmE50SelectYearUndMilchV::accept() {
  strResult = yearIn(cboJahr);
  // The keys were made as "a" plus the Elementcode, so dropping the first character gives the code
  // back: "a12" becomes "12".
  for (const TreeView::Node& category : ListvwTierkategorie.nodes()) {
    if (category.Checked) MyList.AddItem(category.key.substr(1));
  }
  // True is returned without a year as well; the empty strResult then makes confirmed() false.
  return true;
}

}  // namespace vmreport
