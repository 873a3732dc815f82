#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The crop-rotation check: the crops by group, the totals with the verdict, and the maize by its form.
bool FillFruchtfolge(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
