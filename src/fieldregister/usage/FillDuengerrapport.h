#pragma once

#include <string>

namespace vmreport {

/// The fertilisers of a farm year, set against what the crops need.
bool FillDuengerrapport(const std::string& Betriebsjahr);

}  // namespace vmreport
