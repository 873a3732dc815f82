#include "platform/forms/Controls.h"

#include <algorithm>

#include "platform/Value.h"

namespace vmreport {

namespace {

void raise(const std::function<void()>& event) {
  if (event) event();
}

}  // namespace

void Button::act(std::string_view) {
  raise(Click);
}

OptionButton::OptionButton(Frame& frame, std::string_view name, std::string_view caption,
                           std::string_view tag)
    : Control(frame.form_, name, caption, tag), frame_(frame) {
  frame.options_.push_back(this);
}

void OptionButton::Value(bool value) {
  if (value) {
    for (OptionButton* option : frame_.options_) option->value_ = false;
  }
  value_ = value;
  if (value) raise(Click);
}

void ListBox::Clear() {
  items_.clear();
  select(-1);
}

void ListBox::select(int index) {
  index_ = index;
  text_ = index < 0 ? "" : items_[index].text;
}

void ListBox::ListIndex(int index) {
  if (index < -1 || index >= static_cast<int>(items_.size())) {
    throw Error(Error::SubscriptOutOfRange, Name + " has no item " + std::to_string(index));
  }
  select(index);
  if (index >= 0) raise(Click);
}

std::vector<Control::Entry> ListBox::entries() {
  std::vector<Entry> result;
  for (int i = 0; i < static_cast<int>(items_.size()); ++i) {
    result.push_back({items_[i].text, i == index_, [this, i] { ListIndex(i); }});
  }
  return result;
}

void ComboBox::Text(std::string_view text) {
  const bool isNew = text != text_;
  const auto item = std::ranges::find(items(), text, &Item::text);
  select(item == items().end() ? -1 : static_cast<int>(item - items().begin()));
  text_ = text;
  if (isNew) raise(Change);
}

void ComboBox::act(std::string_view text) {
  const bool isListed = std::ranges::find(items(), text, &Item::text) != items().end();
  isListed ? ListBox::act(text) : Text(text);
}

}  // namespace vmreport
