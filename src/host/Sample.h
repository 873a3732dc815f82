#pragma once

#include <filesystem>

namespace vmreport {

/// The folder with the sample farm's databases. They are made when they are missing or older than what they
/// come from: the project's schema/ and sample/, and this program. Several hosts may ask at once.
std::filesystem::path sampleDatabases(const std::filesystem::path& project);

}  // namespace vmreport
