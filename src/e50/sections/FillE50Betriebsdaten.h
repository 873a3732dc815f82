#pragma once

#include <string>

namespace vmreport {

/// The farm's address, its record of the year and its contracts.
bool FillE50Betriebsdaten(const std::string& strJahr);
/// The record alone, in the columns of the paper form.
bool FillE50BetriebsdatenPaperVersion(const std::string& strJahr);

}  // namespace vmreport
