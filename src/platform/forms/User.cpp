#include "platform/forms/User.h"

#include <utility>

namespace vmreport {

namespace {
User* currentUser = nullptr;
User nobody;
}  // namespace

User::User() : former_(std::exchange(currentUser, this)) {}
User::~User() {
  currentUser = former_;
}
User& User::current() {
  return *currentUser;
}

void MsgBox(std::string_view text, Message::Icon icon, std::string_view title) {
  User& user = User::current();
  user.messages.push_back({std::string(text), icon, std::string(title)});
  user.read(user.messages.back());
}

}  // namespace vmreport
