/*
 * visible_ steers a showing: once Load, Activate or the user has hidden the form, neither the user
 * nor its cancel buttons are asked any more.
 */
#include "platform/forms/Form.h"

#include "platform/forms/User.h"

namespace vmreport {

void Form::Show() {
  visible_ = true;
  if (!loaded_) {
    Load();
    loaded_ = true;
  }
  Activate();
  if (visible_) User::current().answer(*this);
  if (visible_) close();
}

void Form::close() {
  for (Control* control : controls_) {
    const auto* cancel = dynamic_cast<CancelButton*>(control);
    if (cancel && cancel->Click) cancel->Click();
  }
  Hide();
}

}  // namespace vmreport
