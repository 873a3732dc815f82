#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the list of matings: the host's period, and the categories that give birth.
class frmBelegungen : public AnimalListDialog {
 public:
  const std::string& msSelectedKategorieCodes = sSelectedKategorieCodes;

 protected:
  void fill() override {
    offerHostPeriod();
    requireSortOrders("1004");
    offerCategories(yearOf(dtpBeginDate.Value()), {Only::GivingBirth});
  }
};

}  // namespace vmreport
