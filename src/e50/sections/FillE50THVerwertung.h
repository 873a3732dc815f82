#pragma once

#include <string>

namespace vmreport {

/// What became of the products of the crops.
bool FillE50THVerwertung(const std::string& strJahr);

}  // namespace vmreport
