#pragma once

#include "driver/ReportDriver.h"

namespace vmreport {

/// Prepares the reports of the animal register.
class clsTierregister : public ReportDriver {
 public:
  clsTierregister();
};

}  // namespace vmreport
