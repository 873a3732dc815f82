#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the list of births: the host's period, and the categories that give birth.
class frmGeburten : public AnimalListDialog {
 protected:
  void fill() override {
    offerHostPeriod();
    requireSortOrders("1006");
    offerCategories(yearOf(dtpBeginDate.Value()), {Only::GivingBirth});
  }
};

}  // namespace vmreport
