#pragma once

#include <string>

namespace vmreport {

// Conditions that most statements share, for a table or its alias.

/// Rows that the farmer deleted stay in their table, marked.
inline std::string notDeleted(const std::string& table) {
  return "(" + table + ".deleted = FALSE OR " + table + ".deleted IS NULL)";
}

/// Takes the farm year as a parameter.
inline std::string validInYear(const std::string& table) {
  return "? BETWEEN " + table + ".GueltigAbJahr AND " + table + ".GueltigBisJahr";
}

}  // namespace vmreport
