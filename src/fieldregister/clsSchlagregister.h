#pragma once

#include "driver/ReportDriver.h"

namespace vmreport {

/// Prepares the reports of the field register.
class clsSchlagregister : public ReportDriver {
 public:
  clsSchlagregister();
};

}  // namespace vmreport
