#pragma once

#include <string>

namespace vmreport {

/// The people who work on the farm, with their training and their days of work.
bool FillE50Arbeitskräfte(const std::string& strJahr);
bool FillE50ArbeitskräftePaperVersion(const std::string& strJahr);

}  // namespace vmreport
