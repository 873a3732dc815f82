/*
 * OK closes the dialog whatever the box holds, since accept agrees in any case; an unusable year
 * leaves strResult empty and so counts as not confirmed.
 */
#pragma once

#include <string>

#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the farm year.
class frmE50SelectYear : public ReportDialog {
 public:
  std::string strResult;
  bool confirmed() const { return !strResult.empty(); }
  std::int16_t year() const { return toInteger(strResult); }

  Label Label1{*this, "Label1", "Jahr", "#150.2"};
  ComboBox Combo1{*this, "Combo1"};

 protected:
  void fill() override { fillYears(Combo1); }
  bool accept() override {
    strResult = yearIn(Combo1);
    return true;
  }
};

}  // namespace vmreport
