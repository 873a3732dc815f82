#pragma once

#include "fieldregister/dialogs/YearOrPeriodDialog.h"

namespace vmreport {

/// Asks for the year or period of the input-use list, whether it goes by crop or by parcel, and which type of
/// product leads its order.
class frmSGVerwendung : public YearOrPeriodDialog {
 public:
  frmSGVerwendung() { Tag = "#1000.15"; }

  Date mdBeginDate = cancelledDate, mdEndDate = cancelledDate;
  std::int32_t mlGewaehltesBetriebsjahr = 0;
  std::int32_t mlProductTyp = 0;
  std::int32_t mlOptionParzelleKultur = 0;
  Byte mbytJahrOderVonBis = 0;
  bool confirmed() const { return mdBeginDate != cancelledDate && mdEndDate != cancelledDate; }

  GroupingChoice grouping{*this};
  ProductTypeChoice products{*this, "#1000.3"};

 protected:
  void fill() override;
  bool accept() override;
};

}  // namespace vmreport
