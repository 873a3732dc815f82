#include "platform/forms/User.h"

#include <utility>

namespace vmreport {

namespace {
User* currentUser = nullptr;
}  // namespace

User::User() : former_(std::exchange(currentUser, this)) {}
User::~User() {
  currentUser = former_;
}
User& User::current() {
  // Made on demand, or it could take the place of an application's global user.
  if (!currentUser) {
    static User nobody;
  }
  return *currentUser;
}

void MsgBox(std::string_view text, Message::Icon icon, std::string_view title) {
  User& user = User::current();
  user.messages.push_back({std::string(text), icon, std::string(title)});
  user.read(user.messages.back());
}

}  // namespace vmreport
