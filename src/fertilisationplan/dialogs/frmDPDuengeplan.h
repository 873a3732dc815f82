#pragma once

#include <string>

#include "frame/dialogs/AllOrNoneChoice.h"
#include "frame/dialogs/YearAndVariantDialog.h"
#include "land/ParcelCropTree.h"

namespace vmreport {

/// Asks for the year, the plan variant and the parcel crops of the fertilisation plan. In a year without
/// variants the answer is the actual one.
class frmDPDuengeplan : public YearAndVariantDialog {
 public:
  std::string sBetriebsjahr;
  /// "'K1','K2'"; a ticked parcel without crops stands in it too.
  std::string sSelectedParzelleKulturen;
  Byte bSollIst = 0;
  bool confirmed() const { return !sBetriebsjahr.empty(); }
  std::int16_t year() const { return toInteger(sBetriebsjahr); }

  ParcelCropTree TvwParzellen{*this, "TvwParzellen"};
  AllOrNoneChoice ticks{*this, TvwParzellen, "#1000.17"};

 protected:
  void fill() override;
  bool accept() override;

 private:
  void FillTvwParzellen();
};

}  // namespace vmreport
