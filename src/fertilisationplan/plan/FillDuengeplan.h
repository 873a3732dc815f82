#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// The fertilisation plan of the selected parcel crops ("'K1','K2'"); of all when the selection is empty.
bool FillDuengeplan(const std::string& Betriebsjahr, Byte SollIst,
                    const std::string& SelectedParzelleKulturen);

}  // namespace vmreport
