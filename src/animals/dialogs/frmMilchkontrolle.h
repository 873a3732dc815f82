#pragma once

#include "animals/dialogs/AnimalListDialog.h"

namespace vmreport {

/// Asks for one of the days on which milk was weighed, and proposes the latest.
class frmMilchkontrolle : public AnimalListDialog {
 public:
  frmMilchkontrolle() { lSort = 0; }

  const std::string& strResult = strResult1;  ///< the day as the list shows it
  bool confirmed() const { return AnimalListDialog::confirmed() && !strResult.empty(); }

  Label Label1{*this, "Label1", "kontrolldatum", "#1000.6"};
  ListBox cboDate{*this, "cboDate"};

 protected:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
