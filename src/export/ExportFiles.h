#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

#include "export/AnimalFeatures.h"
#include "export/FeatureTable.h"

namespace vmreport {

// The files that other people's programs read, byte for byte: lines end in CR LF, numbers have a point and
// dates are Swiss, whatever the machine's locale.

/// Whose year a file holds, as the accounts know the farm.
struct Mandate {
  std::int16_t office = 0;
  std::int32_t client = 0;
  std::int16_t year = 0;
};

/// "LEDROVA-201500700001234.TXT" and "AGROSCOPE-201500700001234.XML".
std::string featureFileName(const Mandate&);
std::string agroscopeFileName(const Mandate&);

/// A line for each feature, in Windows-1252.
std::string earlierFeatureFile(const Mandate&, const FeatureTable&);
/// The same lines and the animal inventory, in UTF-8 with a byte-order mark.
std::string featureFile(const Mandate&, const FeatureTable&, const Inventory&);
/// The features of the central evaluation's own forms that have a value. Throws for a code that names no
/// form.
std::string agroscopeFile(const Mandate&, const FeatureTable&, const std::string& softwareVersion);

/// Writes beside the file and then takes its place, so that an error leaves the old one whole.
void replaceFile(const std::filesystem::path&, std::string_view bytes);

}  // namespace vmreport
