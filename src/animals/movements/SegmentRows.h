#pragma once

#include "animals/movements/Segment.h"
#include "platform/Recordset.h"

namespace vmreport::movements {

/// The segments as the rows of "Zwischenresultat".
Recordset asRecordset(const Segments& segments);

}  // namespace vmreport::movements
