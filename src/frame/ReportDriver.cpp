/*
 * Finds a report by name, runs its preparation and sets its parameter fields. Errors trapped along
 * the way count against the result of prepareReport.
 */
#include "frame/ReportDriver.h"

#include <algorithm>

#include "frame/basMain.h"
#include "frame/clsPropertyBag.h"

namespace vmreport {

bool ReportDriver::PrepareReport(Report& report, const std::string& name) {
  return prepareReport(report, name, {});
}

void SetParameterField(Report& report, std::string_view name, const Value& value) {
  auto field = std::ranges::find(report.ParameterFields, name, &ParameterField::Name);
  if (field == report.ParameterFields.end()) {
    // A report that doesn't take all fields ignores a name it lacks.
    if (!report.takesAllFields) return;
    field = report.ParameterFields.emplace(field, name);
  }
  field->ClearCurrentValues();
  // An error here doesn't stop the caller, but the ErrorWatch in prepareReport notices it.
  if (!value.isMissing()) trap([&] { field->AddCurrentValue(value); });
}

std::string hostText(std::string_view property) {
  return StrNZ(gPropertyBag->ReadProperty(property, ""));
}

bool prepareReport(Report& report, const std::string& name, std::initializer_list<ReportEntry> reports) {
  if (name.empty()) return false;
  // Calculations trap their errors and go on with what they have. Such a report must not pass for complete.
  const ErrorWatch errors;
  const bool prepared = trap([&] {
    // An entry without a prepare function is passed over, so it ends in the same error as an
    // unknown name.
    for (const ReportEntry& entry : reports)
      if (entry.name == name && entry.prepare) return entry.prepare(report);
    throw Error(Error::NoSuchMember, "The report \"" + name + "\" is not part of this version.");
  });
  return prepared && !errors.trapped();
}

}  // namespace vmreport
