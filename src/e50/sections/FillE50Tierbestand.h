#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The livestock of a year and plan variant. The two days are the period that the form names.
bool FillE50Tierbestand(const std::string& strJahr, Byte SollIst, Date first, Date last, bool bPaperVersion);

}  // namespace vmreport
