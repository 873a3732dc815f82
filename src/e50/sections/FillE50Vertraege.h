#pragma once

#include <string>

namespace vmreport {

/// The page on which the farmer enters the milk of each month by hand.
bool FillE50Vertraege(const std::string& strJahr);

}  // namespace vmreport
