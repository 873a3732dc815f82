#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// What grows on the land in a year and plan variant.
bool FillE50Flächennutzung(const std::string& strJahr, Byte bytSollIst, bool bPaperVersion);

}  // namespace vmreport
