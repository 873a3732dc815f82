#pragma once

#include <string>

#include "frame/dialogs/YearAndVariantDialog.h"

namespace vmreport {

/// Asks for the year, the plan variant and the order of the managed parcels. It offers the active variants of
/// the chosen year; without any the answer is the actual one.
class frmSRBewirtParzellen : public YearAndVariantDialog {
 public:
  frmSRBewirtParzellen();

  std::string strJahr;
  Byte SollIst = 0;
  std::int32_t Sortierung = 0;  ///< 1 by name, 2 by municipality; 0 in a silent request
  bool confirmed() const { return !strJahr.empty(); }
  std::int16_t year() const { return toInteger(strJahr); }

  Label Label2{*this, "Label2", "sortierung", "#1000.3"};
  ListBox cboSort{*this, "cboSort"};

 protected:
  void fill() override;
  bool accept() override;
  void answerSilently() override;

 private:
  void fillActiveVariants();
};

}  // namespace vmreport
