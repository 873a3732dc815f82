#pragma once

#include <cstdint>
#include <string>

namespace vmreport {

/// The labour of a farm year on the selected parcels and parcel crops ('P1','K1'; none stands for all),
/// sorted by the given columns of clsSRArbeitskraefte, else by date.
bool FillArbeitskraefte(std::int32_t Betriebsjahr, const std::string& sSort, const std::string& selection);

}  // namespace vmreport
