#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "platform/Value.h"

namespace vmreport {

/// What the command line asks for.
struct Options {
  static const char* const help;

  /// Throws an Error that says what is wrong and what would be right.
  explicit Options(const std::vector<std::string>& arguments);

  bool showHelp = false;
  std::string report;        ///< id or name; empty for the list of reports
  std::string exportFolder;  ///< where the files of the accounting export go, in place of a report
  bool ask = false;
  bool csv = false;
  std::int16_t year = 0;      ///< 0 for the newest one
  std::int16_t language = 1;  ///< 1 German, 2 French, 3 Italian
  std::string variant;        ///< number or name; empty for the active one
  std::vector<std::pair<std::string, Value>> properties;
  std::string farm, resource, shared;  ///< files; empty for the sample's
};

}  // namespace vmreport
