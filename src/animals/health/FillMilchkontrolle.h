#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The milk recording of one day. Within a category the sort orders are 1 ear tag, 2 name, 3 lactation,
/// 4 days in milk, 5 milk.
bool FillMilchkontrolle(const std::string& sStichDatum, std::int32_t lSort,
                        const std::string& sKategorieCodes);

}  // namespace vmreport
