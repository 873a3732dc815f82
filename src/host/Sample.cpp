#include "host/Sample.h"

#include <algorithm>
#include <array>
#include <optional>
#include <set>

#include "host/Databases.h"
#include "host/FileLock.h"
#include "platform/System.h"

namespace vmreport {

namespace {

/// In the order in which they are replaced. No report writes to the last, so its time is that of all.
constexpr std::array databaseFiles{"farm.db", "resource.db", "shared.db"};

bool isNewerThan(std::filesystem::file_time_type time, const std::filesystem::path& folder) {
  return std::ranges::all_of(databaseFiles,
                             [&](auto name) { return std::filesystem::exists(folder / name); }) &&
         std::filesystem::last_write_time(folder / databaseFiles.back()) > time;
}

/// Nobody sees half a file, and nobody loses the farm in the middle of a report.
void replace(const std::filesystem::path& folder, const Databases& databases) {
  const std::filesystem::path fresh = folder / "new";
  std::filesystem::create_directory(fresh);
  databases.save(fresh);

  std::optional<FileLock> oldFarm;
  if (std::filesystem::exists(folder / "farm.db")) oldFarm.emplace(folder / "farm.db");
  // The journal of a killed host would be played into the new farm.
  std::filesystem::remove(folder / "farm.db-journal");
  for (const char* name : databaseFiles) std::filesystem::rename(fresh / name, folder / name);
  std::filesystem::remove(fresh);
}

}  // namespace

std::filesystem::path sampleDatabases(const std::filesystem::path& project) {
  std::set<std::filesystem::path> files;
  auto newest = std::filesystem::last_write_time("/proc/self/exe");
  for (const char* folder : {"schema", "sample"}) {
    newest = std::max(newest, std::filesystem::last_write_time(project / folder));
    for (const auto& file : std::filesystem::directory_iterator(project / folder)) {
      newest = std::max(newest, file.last_write_time());
      if (file.path().extension() == ".txt") files.insert(file.path());
    }
  }

  const std::filesystem::path folder = std::filesystem::path(programFolder()) / "sample";
  if (isNewerThan(newest, folder)) return folder;
  std::filesystem::create_directories(folder);
  const FileLock building(folder);
  if (isNewerThan(newest, folder)) return folder;  // another host was faster

  const Schema schema(project / "schema");
  Databases databases(schema);
  for (const std::filesystem::path& file : files) databases.add(DataFile::read(file));
  replace(folder, databases);
  return folder;
}

}  // namespace vmreport
