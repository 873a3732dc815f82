#include "platform/forms/Controls.h"

#include <algorithm>
#include <cmath>

#include "platform/Text.h"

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

void DatePicker::Value(const vmreport::Value& value) {
  day_.day = std::trunc(valueOr<Date>(value, day_).day);
}

std::string DatePicker::content() const {
  const DateParts day = partsOf(day_);
  return std::to_string(day.day) + "." + std::to_string(day.month) + "." + std::to_string(day.year);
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

TreeView::Node* TreeView::insert(std::string_view key, std::string_view text) {
  if (contains(key)) return nullptr;
  Node& node = nodes_.emplace_back(Node{std::string(key), std::string(text)});
  return byKey_[node.key] = &node;
}

void TreeView::Add(std::string_view key, std::string_view text) {
  if (Node* node = insert(key, text)) top_.push_back(node);
}

void TreeView::AddChild(std::string_view parentKey, std::string_view key, std::string_view text) {
  const auto parent = byKey_.find(parentKey);
  if (parent == byKey_.end()) {
    throw Error(Error::SubscriptOutOfRange, Name + " has no node \"" + std::string(parentKey) + "\"");
  }
  if (Node* node = insert(key, text)) parent->second->children.push_back(node);
}

void TreeView::CheckAll(bool checked) {
  for (Node& node : nodes_) node.Checked = checked;
}

void TreeView::Clear() {
  byKey_.clear();
  top_.clear();
  nodes_.clear();
}

std::vector<Control::Entry> TreeView::entries() {
  std::vector<Entry> result;
  const auto show = [&](const auto& self, const std::vector<Node*>& nodes, int level) -> void {
    for (Node* node : nodes) {
      const auto changeTick = [node] {
        node->Checked = !node->Checked;
        for (Node* child : node->children) child->Checked = node->Checked;
      };
      result.push_back({node->text, node->Checked, changeTick, level});
      self(self, node->children, level + 1);
    }
  };
  std::vector<Node*> top = top_;
  if (Sorted) {
    std::ranges::stable_sort(top, [](Node* a, Node* b) { return compareText(a->text, b->text) < 0; });
  }
  show(show, top, 0);
  return result;
}

}  // namespace vmreport
