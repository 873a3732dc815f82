#pragma once

#include <string>

#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Asks for the farm year, and for those of the animal categories with milk deliveries in it or in the next
/// year that the report is to cover.
class frmE50SelectYearUndMilchV : public ReportDialog {
 public:
  frmE50SelectYearUndMilchV();

  std::string strResult;
  bool confirmed() const { return !strResult.empty(); }
  std::int16_t year() const { return toInteger(strResult); }

  Label Label1{*this, "Label1", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  ListView ListvwTierkategorie{*this, "ListvwTierkategorie"};
  ListBox MyList{*this, "MyList"};  ///< hidden; the chosen codes for clsListenAuswahl

 protected:
  void fill() override { fillYears(cboJahr); }
  bool accept() override;

 private:
  /// Lists the categories for the year in the box, all ticked; none while that is no year.
  void FillTierkategorien();
};

}  // namespace vmreport
