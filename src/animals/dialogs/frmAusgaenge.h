#pragma once

#include "animals/dialogs/MovementListDialog.h"

namespace vmreport {

/// Asks for the list of exits.
class frmAusgaenge : public MovementListDialog {
 protected:
  void fill() override { offerMovements("1002"); }
};

}  // namespace vmreport
