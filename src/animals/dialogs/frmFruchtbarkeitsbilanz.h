#pragma once

#include "animals/dialogs/AnimalListDialog.h"
#include "animals/records/Days.h"
#include "frame/basMain.h"

namespace vmreport {

/// Asks for the fertility balance and proposes the last two years. It stays open while the period ends before
/// it begins.
class frmFruchtbarkeitsbilanz : public AnimalListDialog {
 public:
  frmFruchtbarkeitsbilanz() : AnimalListDialog("BeginDate", "EndDate") {}

  const std::string& msDate1 = strResult1;
  const std::string& msDate2 = strResult2;
  const std::string& msSelectedKategorieCodes = sSelectedKategorieCodes;

 protected:
  void fill() override {
    constexpr int daysBack = 730;
    const Date now = today();
    offerPeriod(plusDays(now, -daysBack), now);
    trap([&] { offerCategories(yearOf(now), {Only::RecordedSingly, Only::ComingInHeat, Only::InJournal}); });
  }
  bool accept() override { return periodIsInOrder() && AnimalListDialog::accept(); }
};

}  // namespace vmreport
