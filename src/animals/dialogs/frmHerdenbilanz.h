#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for the period of the herd balance, and whether each group gets rows of its own.
class frmHerdenbilanz : public AnimalListDialog {
 public:
  bool boolResultat3 = true;  ///< by group

  CheckBox chkGruppenresultate{*this, "chkGruppenresultate", "Resultate je Gruppe", "#1000.39"};
  Label Text1{*this, "Text1"};

  /// What is said of a period that ends before it begins.
  static std::string wrongOrder();

 private:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
