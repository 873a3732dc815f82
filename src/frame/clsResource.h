#pragma once

#include <string>
#include <string_view>

#include "platform/Connection.h"
#include "platform/forms/Form.h"

namespace vmreport {

/// The localised texts of the resource database, in the language that was set when it was made. The key "204"
/// is a whole text, "204.2" its second item; a text that does not exist is empty.
class clsResource {
 public:
  /// Throws when the database has no texts in this language.
  clsResource();

  /// An error is trapped and never shown to the user, whatever the flag says.
  std::string GetText(std::string_view key, bool bNoMessage = false) const;

 private:
  ConnectionPtr database_;
  std::string statement_;
};

/// Gives a form and its controls their texts in the user's language. The text key follows the last "#" of a
/// tag, or of a tool tip.
void LocalizeForm(Form& form);
void LocalizeControl(Control& control);

}  // namespace vmreport
