#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vmreport {

class Form;

struct Message {
  enum Icon { Plain, Exclamation, Critical };
  std::string text;
  Icon icon = Plain;
  std::string title;
};

/// Whoever answers forms and reads messages, from its creation to its end; then the former one is back. This
/// one is nobody: forms that wait for an answer are closed, messages are kept. A script or a terminal
/// overrides:
///
///   struct Farmer : User {
///     void answer(Form& form) override {
///       form.control("cboYear").use("2025");
///       form.control("cmdOK").use();
///     }
///   } farmer;
class User {
 public:
  User();
  virtual ~User();
  User(const User&) = delete;
  User& operator=(const User&) = delete;

  static User& current();

  /// Acts on the form's controls until the form is no longer visible, or returns earlier to close it.
  virtual void answer(Form&) {}
  virtual void read(const Message&) {}

  /// Every message shown so far.
  std::vector<Message> messages;

 private:
  User* former_;
};

/// Shows a message to the current user and waits until it is read.
void MsgBox(std::string_view text, Message::Icon icon = Message::Plain, std::string_view title = {});

/// Keeps messages back until the end of the block and shows them then: nobody knows how long the user takes
/// to read them. Those of an inner block wait for the end of the outer one.
class LaterMessages {
 public:
  LaterMessages();
  ~LaterMessages() noexcept(false);
  LaterMessages(const LaterMessages&) = delete;
  LaterMessages& operator=(const LaterMessages&) = delete;

 private:
  friend void MsgBox(std::string_view text, Message::Icon icon, std::string_view title);
  std::vector<Message> kept_;
};

}  // namespace vmreport
