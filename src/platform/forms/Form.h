#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/Value.h"
#include "platform/forms/Controls.h"

namespace vmreport {

/// A dialog. Its controls are members; its answers are public members that its caller reads after Show().
///
///   class frmYear : public Form {
///    public:
///     frmYear() : Form("Angaben zum Druck", "#1000.1") {
///       cmdOK.Click = [this] { strResult = cboYear.Text(); Hide(); };
///       cmdExit.Click = [this] { Hide(); };
///     }
///     std::string strResult;
///     ComboBox cboYear{*this, "cboYear"};
///     Button cmdOK{*this, "cmdOK", "ok", "#9999.1"};
///     CancelButton cmdExit{*this, "cmdExit", "abbrechen", "#9999.2"};
///   };
class Form {
 public:
  explicit Form(std::string_view caption = {}, std::string_view tag = {}) : Caption(caption), Tag(tag) {}
  virtual ~Form() = default;
  Form(const Form&) = delete;
  Form& operator=(const Form&) = delete;

  std::string Caption;
  std::string Tag;

  /// Loads the form at its first showing, activates it and lets the current User answer until it hides
  /// itself. A form that is already hidden after that asks nobody; one that the user leaves open is closed.
  void Show();
  void Hide() { visible_ = false; }
  bool Visible() const { return visible_; }

  /// In the order of their declaration.
  const std::vector<Control*>& controls() const { return controls_; }
  /// The control that has the focus, or none.
  Control* ActiveControl() const { return activeControl_; }
  /// Finds a control at run time: form.control<ListBox>("MyList"). Throws when there is none of that kind.
  template <class C = Control>
  C& control(std::string_view name) const {
    for (Control* control : controls_) {
      C* found = dynamic_cast<C*>(control);
      if (found && found->Name == name) return *found;
    }
    throw Error(Error::NoSuchMember, "The form has no control " + std::string(name));
  }

 protected:
  virtual void Load() {}
  virtual void Activate() {}

 private:
  friend class Control;
  void close();

  std::vector<Control*> controls_;
  Control* activeControl_ = nullptr;
  bool loaded_ = false;
  bool visible_ = false;
};

}  // namespace vmreport
