#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The treatment journal. Within a category the sort orders are 1 date, 2 name of the animal or group,
/// 3 medicine, 4 organ, 5 reason.
bool FillBehandlungen(const std::string& first, const std::string& last, std::int32_t sort,
                      const std::string& categories);

}  // namespace vmreport
