#pragma once

#include <array>
#include <string>

#include "fieldregister/dialogs/frmSRParzelleKultur.h"

namespace vmreport {

/// Asks for a year and its parcel crops, and by which three columns the work or labour report is sorted.
class frmSRArbeitsrapport : public frmSRParzelleKultur {
 public:
  enum Report : std::int32_t { WorkReport = 1, LabourReport = 2 };
  /// Set before the dialog is shown. Only the work report can be sorted by product.
  std::int32_t InvokeType = 0;

  std::string strResult;  ///< the year
  std::string strSort;    ///< Datum, ParzellenName, KulturName

  Label lblSortierung0{*this, "lblSortierung(0)", "Sortierung", "#1000.14"};
  ListBox cboSort0{*this, "cboSort(0)"};
  Label lblSortierung1{*this, "lblSortierung(1)", "Sortierung", "#1000.15"};
  ListBox cboSort1{*this, "cboSort(1)"};
  Label lblSortierung2{*this, "lblSortierung(2)", "Sortierung", "#1000.16"};
  ListBox cboSort2{*this, "cboSort(2)"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  std::array<ListBox*, 3> sortBoxes() { return {&cboSort0, &cboSort1, &cboSort2}; }
};

}  // namespace vmreport
