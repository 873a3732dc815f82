#pragma once

#include <string>

namespace vmreport {

/// The land plots that the farm owns, leases and cedes.
bool FillE50Grundstücke(const std::string& strJahr);

}  // namespace vmreport
