/*
 * Offers today as the day of the stock list, with the categories of today's year, and turns the
 * three option buttons into one number.
 */
#include "animals/dialogs/frmBestandeslisten.h"

#include "animals/stock/clsTRBestandeslisten.h"

namespace vmreport {

void frmBestandeslisten::fill() {
  offerDay(today());
  offerSortOrders("1001");
  offerCategories(yearOf(today()), {Only::InJournal});
  optAnwesendeTiere.Value(true);
}

bool frmBestandeslisten::accept() {
  // Animals present are the fallback when neither other button is set.
  mlOptionBerichtsAuswahl = optEigeneTiere.Value()   ? clsTRBestandeslisten::Eigene
                            : optFremdeTiere.Value() ? clsTRBestandeslisten::Fremde
                                                     : clsTRBestandeslisten::Anwesende;
  return AnimalListDialog::accept();
}

}  // namespace vmreport
