#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "driver/ReportFields.h"
#include "platform/forms/Screen.h"

namespace vmreport {

/// Prepares the reports of one module of the catalogue. A driver is a table of names, each with one short
/// function that shows the dialog, sets the fields and calls the fill.
class ReportDriver {
 public:
  struct Entry {
    std::string_view name;
    bool (*prepare)(ReportFields&);
  };
  explicit ReportDriver(std::vector<Entry> reports) : reports_(std::move(reports)) {}

  /// False when there is no report of exactly this name and when the user cancelled; False with a last error
  /// when anything went wrong on the way.
  bool PrepareReport(Report& report, const std::string& name) const;

 protected:
  /// For a driver whose reports go on when a field refuses its value. Otherwise the request ends there.
  void passOverRefusedValues() { onRefusal_ = OnRefusal::GoOn; }

 private:
  std::vector<Entry> reports_;
  OnRefusal onRefusal_ = OnRefusal::Fail;
};

/// A dialog that the user confirmed, to read the answers from; or nothing. The pointer is busy as long as
/// there is an answer to work on.
template <class Dialog>
class Answer {
 public:
  explicit Answer(std::unique_ptr<Dialog> dialog) {
    dialog->Show();
    if (!dialog->confirmed()) return;
    dialog_ = std::move(dialog);
    busy_ = std::make_unique<BusyPointer>();
  }
  explicit operator bool() const { return dialog_ != nullptr; }
  const Dialog& operator*() const { return *dialog_; }
  const Dialog* operator->() const { return dialog_.get(); }

 private:
  std::unique_ptr<Dialog> dialog_;
  std::unique_ptr<BusyPointer> busy_;
};

/// Shows a fresh dialog, after `before` has set it up.
template <class Dialog>
Answer<Dialog> ask(void (*before)(Dialog&) = nullptr) {
  auto dialog = std::make_unique<Dialog>();
  if (before) before(*dialog);
  return Answer<Dialog>(std::move(dialog));
}

}  // namespace vmreport
