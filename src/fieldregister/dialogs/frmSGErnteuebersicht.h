#pragma once

#include "fieldregister/dialogs/ListChoices.h"
#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the period of the harvest overview, and whether it goes by crop or by parcel.
class frmSGErnteuebersicht : public ReportDialog {
 public:
  Date mdBeginDate = cancelledDate, mdEndDate = cancelledDate;
  std::int32_t mlOptionParzelleKultur = 0;
  bool confirmed() const { return mdBeginDate != cancelledDate && mdEndDate != cancelledDate; }

  GroupingChoice grouping{*this};
  PeriodChoice period{*this};

 protected:
  void fill() override {
    grouping.fill();
    period.fill();
  }
  bool accept() override {
    mdBeginDate = period.first();
    mdEndDate = period.last();
    mlOptionParzelleKultur = grouping.chosen();
    return true;
  }
};

}  // namespace vmreport
