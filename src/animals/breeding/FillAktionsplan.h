#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The action plan. Within a type of action the sort orders are 1 ear tag, 2 name, 3 latest calving.
bool FillAktionsplan(const std::string& first, const std::string& last, std::int32_t sort,
                     const std::string& categories);

}  // namespace vmreport
