#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

// The selection lists keys of parcel crops, 'K1','K2'; an empty one stands for all.

/// The field sheets: what was done on each crop, with which products and nutrients.
bool FillParzellenblatt(std::int32_t Betriebsjahr, const std::string& selection);
/// The same with machines, labour, costs and contribution margins.
bool FillSGParzellenblatt(std::int32_t Betriebsjahr, const std::string& selection);

}  // namespace vmreport
