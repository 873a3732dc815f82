#include "platform/forms/User.h"

#include <exception>
#include <utility>

namespace vmreport {

namespace {
User* currentUser = nullptr;
LaterMessages* outermost = nullptr;

void show(const Message& message) {
  User& user = User::current();
  user.messages.push_back(message);
  user.read(message);
}
}  // namespace

User::User() : former_(std::exchange(currentUser, this)) {}
User::~User() {
  User** link = &currentUser;  // an application's users need not end in the order in which they came
  while (*link != this) link = &(*link)->former_;
  *link = former_;
}
User& User::current() {
  // Made on demand, or it could take the place of an application's global user.
  if (!currentUser) {
    static User nobody;
  }
  return *currentUser;
}

void MsgBox(std::string_view text, Message::Icon icon, std::string_view title) {
  const Message message{std::string(text), icon, std::string(title)};
  if (outermost)
    outermost->kept_.push_back(message);
  else
    show(message);
}

LaterMessages::LaterMessages() {
  if (!outermost) outermost = this;
}
LaterMessages::~LaterMessages() noexcept(false) {
  if (outermost != this) return;
  outermost = nullptr;
  try {
    for (const Message& message : kept_) show(message);
  } catch (...) {
    if (!std::uncaught_exceptions()) throw;  // else the error that ended the block is on its way
  }
}

}  // namespace vmreport
