#pragma once

#include <string>

namespace vmreport {

/// The work report: the measures on the selected parcel crops ('K1','K2'; none stands for all), sorted by the
/// given columns of the field sheet.
bool FillArbeitsrapport(const std::string& sJahr, const std::string& sSort, const std::string& selection);

}  // namespace vmreport
