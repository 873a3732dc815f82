#pragma once

#include <string>

#include "fieldregister/dialogs/frmSRDuengereinsatz.h"

namespace vmreport {

/// Gets the answers for the fertiliser-use report: from the user, or in a silent request from the property
/// bag.
class clsDialogProxy : public FertiliserUseAnswers {
 public:
  /// Does nothing for another report. A property that can't be converted throws.
  void Show(const std::string& ReportName);
};

}  // namespace vmreport
