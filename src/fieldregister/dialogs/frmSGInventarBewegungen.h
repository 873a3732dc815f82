/*
 * Proposes a period and a product type, and on acceptance copies the choices into public fields
 * for the caller.
 */
#pragma once

#include "fieldregister/dialogs/ListChoices.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the period and the type of product of the stock movements.
class frmSGInventarBewegungen : public ReportDialog {
 public:
  frmSGInventarBewegungen() { Tag = "#1000.15"; }

  Date mdBeginDate = cancelledDate, mdEndDate = cancelledDate;
  std::int32_t mlProductTyp = 0;
  std::string msProductTyp;
  // Both dates start as cancelledDate and accept() overwrites them, so a dialog left without
  // accept() stays unconfirmed.
  bool confirmed() const { return mdBeginDate != cancelledDate && mdEndDate != cancelledDate; }

  PeriodChoice period{*this};
  ProductTypeChoice products{*this, "#1000.27"};

 protected:
  void fill() override {
    period.fill();
    products.fill();
  }
  bool accept() override {
    mdBeginDate = period.first();
    mdEndDate = period.last();
    // Stays 0, with an empty name, when the box shows no known type.
    mlProductTyp = products.type();
    msProductTyp = products.name();
    return true;
  }
};

}  // namespace vmreport
