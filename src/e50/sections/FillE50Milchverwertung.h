#pragma once

#include <string>

namespace vmreport {

/// What became of the milk of these animal categories ("10,80") in the milk year that begins in the farm
/// year.
bool FillE50Milchverwertung(const std::string& strJahr, const std::string& categories);

}  // namespace vmreport
