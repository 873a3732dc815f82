#include "platform/forms/Control.h"

#include "platform/Value.h"
#include "platform/forms/Form.h"

namespace vmreport {

Control::Control(Form& form, std::string_view name, std::string_view caption, std::string_view tag)
    : Name(name), Caption(caption), Tag(tag), form_(form) {
  form.controls_.push_back(this);
}

void Control::SetFocus() {
  form_.activeControl_ = this;
}

void Control::use(std::string_view text) {
  if (!isUsable()) throw Error(Error::InvalidArgument, Name + " cannot be used now");
  act(text);
}

void Control::act(std::string_view text) {
  for (const Entry& entry : entries()) {
    if (entry.text == text) return entry.choose();
  }
  throw Error(Error::InvalidArgument, Name + " has no entry \"" + std::string(text) + "\"");
}

}  // namespace vmreport
