#pragma once

#include <string>
#include <string_view>

#include "platform/forms/Form.h"

namespace vmreport {

/// Reads the codes that a user selected in a dialog, whatever its class: the dialog keeps them in the list
/// box "MyList".
class clsListenAuswahl {
 public:
  bool GetSelectedKategorie(const Form& form, std::string_view code) const;
  /// 1,5,12
  std::string GetSelectedKategorieString(const Form& form) const;
  /// '1','5','12', ready for a statement
  std::string GetSelectedKategorieSpecialString(const Form& form) const;

  /// Whether the first ("10") or the second ("20") box for a kind of animal is ticked.
  bool GetCheckedKategorie(const Form& form, std::string_view kind) const;
};

}  // namespace vmreport
