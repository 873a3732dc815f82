#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace vmreport {

class Form;

/// A control of a form: a plain object, without a picture. The form's code reads and sets its members.
/// Whoever answers the form sees content() and entries() and acts through use(), with the events of a user's
/// act.
class Control {
 public:
  /// The name finds the control at run time; "cboSort(1)" is one of several. The tag holds "#" and a text
  /// key.
  Control(Form& form, std::string_view name, std::string_view caption = {}, std::string_view tag = {});
  virtual ~Control() = default;
  Control(const Control&) = delete;
  Control& operator=(const Control&) = delete;

  const std::string Name;
  std::string Caption;
  std::string Tag;
  std::string ToolTipText;
  bool Visible = true;
  bool Enabled = true;
  /// The user's next act is expected here.
  void SetFocus();

  /// A line of a list or tree.
  struct Entry {
    std::string text;
    bool chosen;                   ///< selected or ticked
    std::function<void()> choose;  ///< selects it, or changes its tick
    int level = 0;                 ///< depth in a tree
  };

  /// Whether the user can act on it now.
  virtual bool isUsable() const { return Visible && Enabled; }
  /// What it holds, as a line of text shows it: "2026", "5.3.2026", "(x)".
  virtual std::string content() const { return {}; }
  virtual std::vector<Entry> entries() { return {}; }
  /// Clicks a button, an option or a check box; types the text or date; chooses the entry with this text.
  /// Throws when that is impossible.
  void use(std::string_view text = {});

 protected:
  virtual void act(std::string_view text);

  Form& form_;
};

}  // namespace vmreport
