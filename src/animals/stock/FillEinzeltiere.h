#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

// The capture list and the control list of single animals, from the first to the last day ("5.3.2026").

bool FillEinzeltiereErfassung(const std::string& first, const std::string& last, std::int32_t sort,
                              const std::string& categories, std::int32_t blankLinesPercent);
bool FillEinzeltiereKontrollisten(const std::string& first, const std::string& last, std::int32_t sort,
                                  const std::string& categories);

}  // namespace vmreport
