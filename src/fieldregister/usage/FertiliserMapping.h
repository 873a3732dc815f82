#pragma once

#include "fieldregister/usage/FertiliserLines.h"
#include "frame/ScratchTable.h"

namespace vmreport {

/// The totals of the section in which a row stands: bought fertiliser, or all manure.
FertiliserSum sectionOf(const Recordset& row, const FertiliserTotals& totals);

/// A fertiliser report's own columns and those that both templates read: the Duengerart in ID, the row's
/// figures in sgl1 to sgl7, and nutrients and cost of its section in dbl1 to dbl5.
ScratchTable::Mapping fertiliserMapping(const FertiliserTotals& totals, ScratchTable::Mapping own);

}  // namespace vmreport
