#pragma once

#include "fieldregister/dialogs/ListChoices.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the reference day, today at first, and the type of product of the stock list.
class frmSGInventar : public ReportDialog {
 public:
  frmSGInventar() { Tag = "#1000.15"; }

  Date mdStichDatum = cancelledDate;
  std::int32_t mlProductTyp = 0;
  std::string msProductTyp;
  bool confirmed() const { return mdStichDatum != cancelledDate; }

  Label lblStichdatum{*this, "lblStichdatum", "Stichdatum", "#1000.2"};
  DatePicker DTPicker2{*this, "DTPicker2"};
  ProductTypeChoice products{*this, "#1000.27"};

 protected:
  void fill() override { products.fill(); }
  bool accept() override {
    mdStichDatum = DTPicker2.Value();
    mlProductTyp = products.type();
    msProductTyp = products.name();
    return true;
  }
};

}  // namespace vmreport
