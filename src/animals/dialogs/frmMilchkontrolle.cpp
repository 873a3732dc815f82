/*
 * Fills a list with the distinct weighing days and answers with the selected one as text.
 */
#include "animals/dialogs/frmMilchkontrolle.h"

#include "frame/Farm.h"

namespace vmreport {

void frmMilchkontrolle::fill() {
  trap([&] {
    requireSortOrders("1008");
    Date latest;
    for (Recordset& day : openFarm().rows("SELECT DISTINCT Int(Datum) AS Tag FROM vmMilchkontrolle"
                                          " WHERE Datum IS NOT NULL ORDER BY Int(Datum)")) {
      // The days come in ascending order, so the last one read is the latest.
      latest = day.date("Tag");
      cboDate.AddItem(format(latest, "Short Date"));
    }
    if (cboDate.items().empty()) return;
    cboDate.ListIndex(static_cast<int>(cboDate.items().size()) - 1);
    offerCategories(yearOf(latest), {Only::MilkRecorded, Only::GivingBirth});
  });
}

bool frmMilchkontrolle::accept() {
  // The base leaves strResult1 alone, because its first date picker stays hidden here.
  strResult1 = cboDate.Text();
  return AnimalListDialog::accept();
}

}  // namespace vmreport
