#pragma once

#include "animals/dialogs/AnimalListDialog.h"
#include "animals/records/Days.h"

namespace vmreport {

/// Asks for the action plan and proposes the coming week. It stays open while the period ends before it
/// begins.
class frmTRAktionsplan : public AnimalListDialog {
 public:
  const std::string& sDate1 = strResult1;
  const std::string& sDate2 = strResult2;
  const std::string& msSelectedKategorieCodes = sSelectedKategorieCodes;

 protected:
  void fill() override {
    constexpr int daysAhead = 7;
    const Date now = today();
    offerPeriod(now, plusDays(now, daysAhead));
    offerCategories(yearOf(now), {Only::RecordedSingly, Only::ComingInHeat, Only::InJournal});
    requireSortOrders("1017");
  }
  bool accept() override { return periodIsInOrder() && AnimalListDialog::accept(); }
};

}  // namespace vmreport
