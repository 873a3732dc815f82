#pragma once

#include "driver/ReportDriver.h"
#include "frame/dialogs/frmE50SelectYear.h"

namespace vmreport {

/// Prepares a cover sheet: the farm, the year and who planned its fertilisation. It has no rows.
inline bool coverSheet(ReportFields& fields) {
  const auto answer = ask<frmE50SelectYear>();
  if (!answer) return false;
  fields.street().place().year(answer->year()).plan(answer->year());
  return true;
}

}  // namespace vmreport
