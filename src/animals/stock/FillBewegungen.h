#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

// The lists of exits and of entries, from the first to the last day ("5.3.2026").

bool FillAusgange(const std::string& first, const std::string& last, std::int32_t sort, std::int32_t prices,
                  const std::string& categories);
bool FillEingänge(const std::string& first, const std::string& last, std::int32_t sort, std::int32_t prices,
                  const std::string& categories);

}  // namespace vmreport
