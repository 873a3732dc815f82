#pragma once

#include <filesystem>

namespace vmreport {

/// The folder of the sample's databases with a farm so many times as large: its parcels with their plan and
/// journal, its stock entries and its herd are there that often. Catalogues, products and workers stay.
std::filesystem::path largeFarm(int times);

}  // namespace vmreport
