#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The use and cost of the machines on the selected parcel crops ('K1','K2'; none stands for all).
bool FillMaschinenZugkraft(std::int32_t Betriebsjahr, const std::string& selection);

}  // namespace vmreport
