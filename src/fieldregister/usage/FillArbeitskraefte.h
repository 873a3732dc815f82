#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The labour of a farm year, sorted by the given columns of clsSRArbeitskraefte, else by date.
bool FillArbeitskraefte(std::int32_t Betriebsjahr, const std::string& sSort);

}  // namespace vmreport
