#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The rows of the report "GMF". False, with a last error, when they cannot be written. An error that the
/// calculation traps is left for the driver to notice.
bool FillGMF(const std::string& Betriebsjahr, Byte SollIst);

}  // namespace vmreport
