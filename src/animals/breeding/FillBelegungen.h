#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The matings from the first to the last day ("5.3.2026") in these categories ("10,30").
bool FillBelegungen(const std::string& first, const std::string& last, std::int32_t sort,
                    const std::string& categories);

}  // namespace vmreport
