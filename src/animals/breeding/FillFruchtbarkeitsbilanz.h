#pragma once

#include <string>

namespace vmreport {

/// The fertility balance from the first to the last day ("5.3.2026") in these categories ("10,30").
bool FillFruchtbarkeitsbilanz(const std::string& first, const std::string& last,
                              const std::string& categories);

}  // namespace vmreport
