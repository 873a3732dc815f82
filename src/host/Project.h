#pragma once

#include <filesystem>

namespace vmreport {

/// The folder from which the program was built; it holds schema/ and sample/.
std::filesystem::path projectFolder();

}  // namespace vmreport
