#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/Dates.h"
#include "platform/Value.h"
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

class TextBox : public Control {
 public:
  using Control::Control;
  const std::string& Text() const { return text_; }
  void Text(std::string_view text) { text_ = text; }

  std::string content() const override { return text_; }

 protected:
  void act(std::string_view text) override { text_ = text; }

 private:
  std::string text_;
};

/// A day, today at first.
class DatePicker : public Control {
 public:
  using Control::Control;
  Date Value() const { return day_; }
  /// Takes a date or its text and drops the time of day. A missing value changes nothing.
  void Value(const vmreport::Value& value);

  /// The day as dialogs answer it, whatever the region: "5.3.2026".
  std::string content() const override;

 protected:
  void act(std::string_view text) override { Value(text); }

 private:
  Date day_ = today();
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

/// Keyed nodes with check boxes, ticked at first. The user's tick on a node goes to its children too.
class TreeView : public Control {
 public:
  using Control::Control;
  bool Sorted = false;  ///< shows the top level by text

  struct Node {
    std::string key;
    std::string text;
    bool Checked = true;
    std::vector<Node*> children = {};
  };
  /// Adds a node at the top level. A key that is there already keeps its first node.
  void Add(std::string_view key, std::string_view text);
  /// Adds the last child of the node with this key, which must be there.
  void AddChild(std::string_view parentKey, std::string_view key, std::string_view text);
  bool contains(std::string_view key) const { return byKey_.contains(key); }
  void CheckAll(bool checked);
  void Clear();
  /// In the order in which they were added.
  const std::deque<Node>& nodes() const { return nodes_; }

  std::vector<Entry> entries() override;

 private:
  Node* insert(std::string_view key, std::string_view text);

  std::deque<Node> nodes_;  // nodes keep their place in memory
  std::vector<Node*> top_;
  std::unordered_map<std::string_view, Node*> byKey_;
};

/// A tree with the top level only.
class ListView : public TreeView {
 public:
  using TreeView::TreeView;
  std::string ColumnHeader;

  std::string content() const override { return ColumnHeader; }
};

}  // namespace vmreport
