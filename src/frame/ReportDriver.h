#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>

#include "platform/Report.h"
#include "platform/forms/Form.h"
#include "platform/forms/Screen.h"

namespace vmreport {

/// Prepares the reports of one module of the catalogue. This base has none; a driver overrides it with its
/// table of reports.
class ReportDriver {
 public:
  virtual ~ReportDriver() = default;
  /// Asks for what the report needs, sets its fields and writes its rows. False when the user cancelled or an
  /// error ended it.
  virtual bool PrepareReport(Report& report, const std::string& name);
};

/// Gives the report's field of exactly this name the one value, or none when it is missing. Reports need not
/// have the field.
void SetParameterField(Report& report, std::string_view name, const Value& value);

/// A text that the host left in the property bag; empty when it did not.
std::string hostText(std::string_view property);

/// A report in the table of its driver. One that this version can't prepare has a name only.
struct ReportEntry {
  std::string_view name;
  std::function<bool(Report&)> prepare = {};
};

/// A report that shows a dialog and, unless the user cancels, sets its fields and writes its rows from the
/// answers. The dialog stays loaded until then, since some calculations read their selection from it. Last
/// comes what to set in the dialog before it is shown.
///
///   return prepareReport(report, name, {
///       ask<frmE50SelectYear>("Duengerrapport", year,
///                             [&](auto& answer) { return FillDuengerrapport(answer.strResult); }),
///   });
template <class Dialog>
ReportEntry ask(std::string_view name, std::function<void(Dialog&)> fields, std::function<bool(Dialog&)> fill,
                std::function<void(Dialog&)> before = {}) {
  return {name, [=](Report& report) {
            LoadedForm<Dialog> dialog;
            if (before) before(*dialog);
            dialog->Show();
            if (!dialog->confirmed()) return false;
            const BusyPointer busy;
            SetParameterField(report, "Ort", hostText("LieferPLZ") + " " + hostText("LieferOrt"));
            fields(*dialog);
            return fill(*dialog);
          }};
}

/// Prepares the report of this name. False with a last error when anything went wrong on the way, also when
/// there is no such report.
bool prepareReport(Report& report, const std::string& name, std::initializer_list<ReportEntry> reports);

}  // namespace vmreport
