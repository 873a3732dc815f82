#pragma once

#include <cstdint>
#include <functional>
#include <string_view>

#include "frame/Farm.h"

namespace vmreport {

/// The kind of manure of animals whose record names none.
constexpr std::int32_t usualManure = 1;

/// The category of the balance to which a record of animals belongs, and what led there. Animals that reach
/// one category in different ways are listed apart.
struct CategoryLink {
  std::int32_t category;
  std::string_view chosenBy;  ///< the farm's way of keeping them, or a column of their own record
  std::int32_t keeping;       ///< the code of that way; 0 where their own column chose
  auto operator<=>(const CategoryLink&) const = default;
};

/// Visits the rows of vmGETier of the farm year and plan variant that have a category. A record counts once,
/// however many of its codes have a link: a code that says something goes before the general 0. Errors are
/// left to the caller's trap.
void forEachAnimalRecord(const Farm& farm,
                         const std::function<void(const Recordset& record, const CategoryLink&)>& visit);

}  // namespace vmreport
