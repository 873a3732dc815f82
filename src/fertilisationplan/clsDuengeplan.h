#pragma once

#include "driver/ReportDriver.h"

namespace vmreport {

/// Prepares the fertilisation plan and its lists.
class clsDuengeplan : public ReportDriver {
 public:
  clsDuengeplan();
};

}  // namespace vmreport
