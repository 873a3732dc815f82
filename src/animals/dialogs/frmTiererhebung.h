#pragma once

#include <string>

#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the day of the animal census. No report opens it.
class frmTiererhebung : public ReportDialog {
 public:
  std::string strResult;  ///< "2.5.2026"
  bool confirmed() const { return !strResult.empty(); }

  Label lblStichtag{*this, "lblStichtag", "Stichtag", "#1000.2"};
  DatePicker DTPicker1{*this, "DTPicker1"};

 protected:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
