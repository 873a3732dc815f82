#pragma once

#include <filesystem>

namespace vmreport {

/// Keeps other hosts away from a file or folder until the end of the block; they wait for their turn. It does
/// not hinder the database's own locks, so the component can open the file meanwhile.
///
/// Make it before any connection to the file: its end would take that connection's locks with it.
class FileLock {
 public:
  explicit FileLock(const std::filesystem::path&);
  ~FileLock();
  FileLock(const FileLock&) = delete;
  FileLock& operator=(const FileLock&) = delete;

 private:
  int descriptor_ = -1;
};

}  // namespace vmreport
