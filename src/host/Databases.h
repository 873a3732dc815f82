#pragma once

#include <array>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "host/DataFile.h"
#include "platform/Connection.h"

namespace vmreport {

/// The tables that reports write.
inline constexpr const char* scratchTables[] = {"dummyReportData", "dummy", "dummySubMilch",
                                                "dummySubGeburten", "dummySubBehandlung"};

void emptyScratchTables(Connection& farm);

/// The empty databases as schema/*.sql describes them. Made once, they are copied for each new set.
struct Schema {
  explicit Schema(const std::filesystem::path& folder);

  std::vector<unsigned char> farm, resource, shared;
};

/// The three databases that the component works on, new and in memory.
class Databases {
 public:
  explicit Databases(const Schema&);

  /// Adds the rows of a data file. Each table goes to the database that has it, the farm's before the others:
  /// [shared.vmEigenschaft] names the codes of the shared one. The items of a report text may have a row
  /// each: "302.14" is item 14 of text 302.
  void add(const DataFile&);
  void add(const DataFile&, const DataFile::Table&);
  /// Writes farm.db, resource.db and shared.db.
  void save(const std::filesystem::path& folder) const;

  const ConnectionPtr farm, resource, shared;

 private:
  /// The database of a table, and what it is called there.
  std::pair<Connection&, std::string> find(const std::string& table) const;
};

}  // namespace vmreport
