#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the two lists of groups. It proposes the farm year.
class frmTiergruppen : public AnimalListDialog {
 public:
  frmTiergruppen() : AnimalListDialog("dtpBeginDate", "dtpEndDate") {}

 protected:
  void fill() override {
    offerFarmYear();
    offerCategories(hostYear(), {Only::RecordedInGroups});
  }
};

}  // namespace vmreport
