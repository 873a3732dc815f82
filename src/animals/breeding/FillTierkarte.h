#pragma once

#include <cstdint>
#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The cards of the animals ('K1','K2') on a day; the years are one of clsTRTierkarte::Jahre.
bool FillTierkarte(Date day, const std::string& animals, std::int32_t years);

}  // namespace vmreport
