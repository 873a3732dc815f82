#pragma once

#include "driver/ReportDriver.h"

namespace vmreport {

/// Prepares the sections of the E50 farm-data form, for the screen and as pages to complete by hand.
class clsE50 : public ReportDriver {
 public:
  clsE50();
};

}  // namespace vmreport
