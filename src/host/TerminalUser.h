#pragma once

#include <iosfwd>
#include <string>

#include "platform/forms/User.h"

namespace vmreport {

/// Shows dialogs as text and reads what to do with them, from a person or a pipe. Every control has a number,
/// and so has every entry of its list:
///
///   Jahr
///      1  2026
///    1.1  [ ] 2025
///    1.2  [x] 2026
///      2  ok
///
/// "1.1" chooses an entry, "1 2025" writes a text, "2" clicks. An empty line is OK; the end of the input
/// closes the dialog.
class TerminalUser : public User {
 public:
  TerminalUser(std::istream& in, std::ostream& out) : in_(in), out_(out) {}

  void answer(Form& form) override;
  void read(const Message& message) override;

 protected:
  /// Whether the last dialog was closed or left by its Cancel button.
  bool cancelled() const { return cancelled_; }

 private:
  void show(const Form& form);

  std::istream& in_;
  std::ostream& out_;
  bool cancelled_ = false;
};

}  // namespace vmreport
