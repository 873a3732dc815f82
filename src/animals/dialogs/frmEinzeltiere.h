#pragma once

#include "animals/dialogs/AnimalListDialog.h"
#include "platform/Text.h"

namespace vmreport {

/// Asks for the two lists of single animals. It proposes the coming farm year, for which the blank lines
/// of the capture list are meant.
class frmEinzeltiere : public AnimalListDialog {
 public:
  frmEinzeltiere() : AnimalListDialog("dtpBeginDate", "dtpEndDate") {}

  /// The whole number that the typed text begins with; 0 without one.
  std::int32_t blankLinesPercent() const { return toLong(leadingNumber(txtProzentleere.Text())); }

  Label lblProzentleere{*this, "lblProzentleere", "Leere Zeilen", "#1000.12"};
  TextBox txtProzentleere{*this, "txtProzentleere"};
  Label lblProzent{*this, "lblProzent", "%"};

 protected:
  void fill() override {
    txtProzentleere.Text("20");
    offerFarmYear(1);
    offerSortOrders("1013");
    offerCategories(hostYear(), {Only::RecordedSingly});
  }
};

}  // namespace vmreport
