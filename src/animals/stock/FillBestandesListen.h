#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// Writes the stock list of a day ("5.3.2026"). False also when there is no animal to list.
bool FillBestandesListen(const std::string& day, std::int32_t sort, std::int32_t list,
                         const std::string& categories);

}  // namespace vmreport
