#pragma once

#include "platform/Report.h"

namespace vmreport {

/// The inputs used per crop or parcel. The product type only says by whose names the template sorts first.
bool FillVerwendungen(Date dBeginDate, Date dEndDate, std::int32_t lProductTyp,
                      std::int32_t lOptionParzelleKultur, Report& Report,
                      std::int32_t lGewaehltesBetriebsjahr, Byte bytJahrOderVonBis);

}  // namespace vmreport
