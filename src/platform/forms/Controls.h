#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/forms/Control.h"

namespace vmreport {

class OptionButton;

class Label : public Control {
 public:
  using Control::Control;
  bool isUsable() const override { return false; }
};

/// The border around a group of controls. Only one of its option buttons is set at a time.
class Frame : public Label {
 public:
  using Label::Label;

 private:
  friend class OptionButton;
  std::vector<OptionButton*> options_;
};

class Button : public Control {
 public:
  using Control::Control;
  std::function<void()> Click;

 protected:
  void act(std::string_view text) override;
};

/// Closing the form's window counts as clicking this button.
class CancelButton : public Button {
 public:
  using Button::Button;
};

class OptionButton : public Control {
 public:
  OptionButton(Frame& frame, std::string_view name, std::string_view caption = {}, std::string_view tag = {});
  std::function<void()> Click;

  bool Value() const { return value_; }
  /// Setting it clears the others of its frame and raises Click, as the user's click does.
  void Value(bool value);

  std::string content() const override { return value_ ? "(x)" : "( )"; }

 protected:
  void act(std::string_view) override { Value(true); }

 private:
  Frame& frame_;
  bool value_ = false;
};

class CheckBox : public Control {
 public:
  using Control::Control;
  bool Value() const { return value_; }
  void Value(bool value) { value_ = value; }

  std::string content() const override { return value_ ? "[x]" : "[ ]"; }

 protected:
  void act(std::string_view) override { value_ = !value_; }

 private:
  bool value_ = false;
};

/// Texts in the order in which they were added, each with a number of the caller's. One can be selected.
/// Without a picture, a drop-down list is the same.
class ListBox : public Control {
 public:
  using Control::Control;
  std::function<void()> Click;

  struct Item {
    std::string text;
    std::int32_t data;
  };
  void AddItem(std::string_view text, std::int32_t data = 0) { items_.push_back({std::string(text), data}); }
  void Clear();
  const std::vector<Item>& items() const { return items_; }

  /// The selected item, counted from 0; -1 when none is.
  int ListIndex() const { return index_; }
  /// Selecting an item raises Click.
  void ListIndex(int index);
  /// The number of the selected item; 0 when none is.
  std::int32_t ItemData() const { return index_ < 0 ? 0 : items_[index_].data; }
  /// The text of the selected item.
  const std::string& Text() const { return text_; }

  std::string content() const override { return text_; }
  std::vector<Entry> entries() override;

 protected:
  void select(int index);

  std::string text_;

 private:
  std::vector<Item> items_;
  int index_ = -1;
};

/// A drop-down list that also takes a typed text, which need not be in the list.
class ComboBox : public ListBox {
 public:
  using ListBox::ListBox;
  std::function<void()> Change;

  using ListBox::Text;
  /// Selects the item with this text, if there is one, and raises Change when the text is a new one.
  void Text(std::string_view text);

 protected:
  void act(std::string_view text) override;
};

}  // namespace vmreport
