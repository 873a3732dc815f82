#pragma once

#include <string>

#include "frame/dialogs/YearAndVariantDialog.h"

namespace vmreport {

/// Asks for the farm year and one of its plan variants.
class frmE50SelectYearSollIst : public YearAndVariantDialog {
 public:
  frmE50SelectYearSollIst();

  std::string strResult;
  Byte bSollIst = 0;
  bool confirmed() const { return !strResult.empty(); }
  std::int16_t year() const { return toInteger(strResult); }

 protected:
  void fill() override { fillYears(cboJahr); }
  bool accept() override;
  void answerSilently() override;

 private:
  static void sayNoVariant(const std::string& year);
};

}  // namespace vmreport
