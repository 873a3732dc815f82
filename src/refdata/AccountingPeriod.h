#pragma once

#include "frame/Farm.h"
#include "refdata/Record.h"

namespace vmreport {

/// The days over which the farm year's livestock is accounted for, as PeriodeStart and PeriodeEnd, as far as
/// the farm record names them. An error is left to the caller's trap.
Record accountingPeriod(const Farm& farm);

}  // namespace vmreport
