#pragma once

#include <functional>
#include <utility>

#include "platform/forms/Form.h"
#include "platform/forms/User.h"

namespace vmreport {

/// A user who answers every dialog in the same way:
///   Script farmer([](Form& form) { form.control("cmdOK").use(); });
class Script : public User {
 public:
  explicit Script(std::function<void(Form&)> answers) : answers_(std::move(answers)) {}
  void answer(Form& form) override { answers_(form); }

 private:
  std::function<void(Form&)> answers_;
};

}  // namespace vmreport
