#pragma once

#include "frame/dialogs/AllOrNoneChoice.h"
#include "frame/dialogs/ReportDialog.h"
#include "land/ParcelCropTree.h"

namespace vmreport {

/// Asks for a farm year and for which of its parcel crops, of those in the actual variant.
class frmSRParzelleKultur : public ReportDialog {
 public:
  frmSRParzelleKultur();

  std::int32_t lBetriebsjahr = 0;
  ListBox MyList{*this, "MyList"};  ///< hidden: the keys of the ticked parcels and parcel crops
  bool confirmed() const { return lBetriebsjahr > 0; }
  /// MyList as one text: 'P1','K1'
  std::string selection() const;

  Label lblJahr{*this, "lblJahr", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  ParcelCropTree TvwParzellen{*this, "TvwParzellen"};
  AllOrNoneChoice ticks{*this, TvwParzellen, "#1000.17"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void fillTree();
};

}  // namespace vmreport
