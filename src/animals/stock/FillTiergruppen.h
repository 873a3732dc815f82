#pragma once

#include <string>

namespace vmreport {

// The capture list and the control list of groups, from the first to the last day ("5.3.2026").

bool FillTiergruppenErfassung(const std::string& first, const std::string& last,
                              const std::string& categories);
bool FillTiergruppenKontrollliste(const std::string& first, const std::string& last,
                                  const std::string& categories);

}  // namespace vmreport
