#pragma once

#include "platform/Value.h"

namespace vmreport {

/// The period that the host proposes to the dialogs, in the properties "PeriodeStart" and "PeriodeEnd".
struct HostPeriod {
  /// Where the host names none, the first or the last day of the farm year.
  Date first, last;

  /// A property that is no date throws.
  static HostPeriod read();
  /// Whether the host names both days.
  static bool isGiven();
};

}  // namespace vmreport
