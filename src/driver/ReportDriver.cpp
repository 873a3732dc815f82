#include "driver/ReportDriver.h"

#include <algorithm>

#include "frame/basMain.h"

namespace vmreport {

bool ReportDriver::PrepareReport(Report& report, const std::string& name) const {
  const auto entry = std::ranges::find(reports_, name, &Entry::name);
  if (entry == reports_.end()) return false;
  // Calculations trap their errors and go on with what they have. Such a report must not pass for complete.
  const ErrorWatch errors;
  ReportFields fields(report, onRefusal_);
  return trap([&] { return entry->prepare(fields); }) && !errors.trapped();
}

}  // namespace vmreport
