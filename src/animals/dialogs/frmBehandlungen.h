#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the treatment journal: the host's period and every registered category.
class frmBehandlungen : public AnimalListDialog {
 public:
  frmBehandlungen() { lSort = 0; }

 protected:
  void fill() override {
    offerHostPeriod();
    requireSortOrders("1007");
    offerCategories(yearOf(dtpBeginDate.Value()));
  }
};

}  // namespace vmreport
