#pragma once

#include <string>

#include "frame/dialogs/ReportDialog.h"
#include "land/ParcelCropTree.h"

namespace vmreport {

/// Asks for the year, the plan variant and the parcel crops of the fertilisation plan. The variants offered
/// are always those of the component's farm year; without any, the answer is the actual one.
class frmDPDuengeplan : public ReportDialog {
 public:
  frmDPDuengeplan();

  std::string sBetriebsjahr;
  /// "'K1','K2'"; a ticked parcel without crops stands in it too.
  std::string sSelectedParzelleKulturen;
  Byte bSollIst = 0;
  bool confirmed() const { return !sBetriebsjahr.empty(); }
  std::int16_t year() const { return toInteger(sBetriebsjahr); }

  Label lblJahr{*this, "lblJahr", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  Label lblVarianten{*this, "lblVarianten", "Varianten", "#1015.1"};
  ComboBox cboVarianten{*this, "cboVarianten"};
  ParcelCropTree TvwParzellen{*this, "TvwParzellen"};
  Frame optgrpAlleNichts{*this, "optgrpAlleNichts"};
  OptionButton optAlle{optgrpAlleNichts, "optAlle", "Alle wählen", "#1000.17"};
  OptionButton optKeine{optgrpAlleNichts, "optKeine", "Keine wählen", "#1000.18"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void FillTvwParzellen();
};

}  // namespace vmreport
