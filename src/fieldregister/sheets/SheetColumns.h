#pragma once

#include <vector>

#include "fieldregister/sheets/SheetLine.h"
#include "platform/Recordset.h"

namespace vmreport {

/// A field sheet without rows.
Recordset emptySheet();

/// Adds a row for each line to such a sheet. What a line lacks is the empty text, 0 or day 0; remarks may be
/// Null.
void WriteDataToDummyReportData(const std::vector<SheetLine>& lines, Recordset& sheet);

}  // namespace vmreport
