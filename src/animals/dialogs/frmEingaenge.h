#pragma once

#include "animals/dialogs/MovementListDialog.h"

namespace vmreport {

/// Asks for the list of entries.
class frmEingaenge : public MovementListDialog {
 public:
  frmEingaenge() : MovementListDialog("dtpBeginDate", "dtpEndDate") {}

 protected:
  void fill() override { offerMovements("1003"); }
};

}  // namespace vmreport
