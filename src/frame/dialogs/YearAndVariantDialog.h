#pragma once

#include <optional>
#include <string>

#include "frame/dialogs/ReportDialog.h"

namespace vmreport {

/// Base of the dialogs that begin with a farm year and a plan variant. Each says which variants it offers.
class YearAndVariantDialog : public ReportDialog {
 public:
  Label lblJahr{*this, "lblJahr", "Jahr", "#150.2"};
  ComboBox cboJahr{*this, "cboJahr"};
  Label lblVarianten{*this, "lblVarianten", "Varianten", "#1015.1"};
  ComboBox cboVarianten{*this, "cboVarianten"};

 protected:
  /// Takes the two answers from the boxes, as yearIn and variantIn read them. False, and neither, for a
  /// variant that no report can take.
  bool acceptYearAndVariant(std::string& year, Byte& variant, Byte withoutAny) const {
    const std::optional<Byte> chosen = variantIn(cboVarianten, withoutAny);
    if (!chosen) return false;
    year = yearIn(cboJahr);
    variant = *chosen;
    return true;
  }
};

}  // namespace vmreport
