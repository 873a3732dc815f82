#pragma once

#include <cstdint>
#include <initializer_list>
#include <string_view>

namespace vmreport {

/// The order that a dialog's sort number names, counted from 1. Any other number sorts nothing.
inline std::string_view sortOrder(std::int32_t number, std::initializer_list<std::string_view> orders) {
  return number >= 1 && number <= std::ssize(orders) ? orders.begin()[number - 1] : "";
}

}  // namespace vmreport
