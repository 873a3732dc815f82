#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The crop-rotation table: a row for the crops that followed each other on one piece of land.
bool FillFruchtfolgerapport(const std::string& AuswahlJahre, const std::string& AuswahlParzellen,
                            Byte SollIst);

}  // namespace vmreport
