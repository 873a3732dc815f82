#pragma once

#include <string>

#include "frame/dialogs/YearAndVariantDialog.h"

namespace vmreport {

/// Asks for the year and the plan variant of the list of supplies, and whether it shows unfertilised crops.
/// In a year without variants the answer is the actual one.
class frmDPDuengerzufuhr : public YearAndVariantDialog {
 public:
  frmDPDuengerzufuhr();

  std::string strResult;
  Byte bSollIst = 0;
  /// One of Parzellenauswahl; in a silent request the host's property "AlleParzellen".
  Byte bytAuswahlParzellen = 0;
  bool confirmed() const { return !strResult.empty(); }
  std::int16_t year() const { return toInteger(strResult); }

  Frame optParzellen{*this, "optParzellen"};
  OptionButton optAlleParzellen{optParzellen, "optAlleParzellen", "Alle Parzellen", "#1015.2"};
  OptionButton optgeduengteParzellen{optParzellen, "optgeduengteParzellen", "nur geduengte Parzellen",
                                     "#1015.3"};

 protected:
  void fill() override;
  bool accept() override;
  void answerSilently() override;
};

}  // namespace vmreport
