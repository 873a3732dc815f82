#include "host/Sample.h"

#include <algorithm>
#include <set>

#include "host/Databases.h"
#include "platform/System.h"

namespace vmreport {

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
  const std::filesystem::path last = folder / "shared.db";  // written last, and never by a report
  if (std::filesystem::exists(last) && std::filesystem::last_write_time(last) > newest) return folder;

  const Schema schema(project / "schema");
  Databases databases(schema);
  for (const std::filesystem::path& file : files) databases.add(DataFile::read(file));
  std::filesystem::create_directories(folder);
  databases.save(folder);
  return folder;
}

}  // namespace vmreport
