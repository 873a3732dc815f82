#pragma once

#include <string>

namespace vmreport {

/// How the farm is classified, and what dwelling and estate are worth.
bool FillE50Statistics(const std::string& strJahr);

}  // namespace vmreport
