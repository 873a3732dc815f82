#pragma once

#include <unistd.h>

#include <filesystem>

namespace vmreport {

/// A new folder that is gone at the end of the block.
class TempFolder {
 public:
  TempFolder() { std::filesystem::create_directories(path); }
  ~TempFolder() { std::filesystem::remove_all(path); }
  TempFolder(const TempFolder&) = delete;
  TempFolder& operator=(const TempFolder&) = delete;

  const std::filesystem::path path =
      std::filesystem::temp_directory_path() /
      ("vmreport-" + std::to_string(getpid()) + "-" + std::to_string(++count_));

 private:
  inline static int count_ = 0;
};

}  // namespace vmreport
