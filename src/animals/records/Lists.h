#pragma once

#include <initializer_list>
#include <string_view>

#include "frame/ScratchTable.h"
#include "platform/Text.h"

namespace vmreport {

// What the fills of the animal lists share.

/// The order that a dialog's sort number names, counted from 1. Any other number sorts nothing.
inline std::string_view sortOrder(std::int32_t number, std::initializer_list<std::string_view> orders) {
  return number >= 1 && number <= std::ssize(orders) ? orders.begin()[number - 1] : "";
}

/// What templates sort by: category 11 with group 3 is 11.3.
inline double sortNumber(std::int32_t category, std::int32_t group) {
  return leadingNumber(toText(category) + "." + toText(group));
}

/// As fillReport, for a report that is False without a list. The fill answers whether there was one.
inline bool fillReportIfAny(const std::function<bool(ScratchTable& report)>& fill) {
  bool hasList = false;
  return fillReport([&](ScratchTable& report) { hasList = fill(report); }) && hasList;
}

}  // namespace vmreport
