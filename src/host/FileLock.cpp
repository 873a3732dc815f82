/*
 * Holds an exclusive flock on a file or folder for the lifetime of the object. The lock belongs to
 * the opened file and not to its path, so the constructor checks after locking that the path still
 * leads there, and otherwise starts again.
 */
#include "host/FileLock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <iostream>
#include <system_error>

namespace vmreport {

namespace {

bool lock(int descriptor, const std::filesystem::path& path) {
  // Tries without waiting first, so that the message appears just when there is a wait.
  if (flock(descriptor, LOCK_EX | LOCK_NB) == 0) return true;
  if (errno != EWOULDBLOCK) return false;
  std::cerr << "Waiting for another vmreport that uses " << path.string() << "\n";
  return flock(descriptor, LOCK_EX) == 0;
}

bool isStillAt(int descriptor, const std::filesystem::path& path) {
  struct stat held, named;
  // Device and inode together identify a file; an inode number alone can recur on another device.
  return fstat(descriptor, &held) == 0 && stat(path.c_str(), &named) == 0 && held.st_dev == named.st_dev &&
         held.st_ino == named.st_ino;
}

}  // namespace

FileLock::FileLock(const std::filesystem::path& path) {
  while (true) {
    descriptor_ = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor_ < 0 || !lock(descriptor_, path)) {
      // The error is built before close(), which may overwrite errno.
      const std::system_error error(errno, std::generic_category(), "Cannot use " + path.string());
      if (descriptor_ >= 0) close(descriptor_);
      throw error;
    }
    if (isStillAt(descriptor_, path)) return;
    close(descriptor_);  // whoever had it has put a new file in its place
  }
}

FileLock::~FileLock() {
  close(descriptor_);
}

}  // namespace vmreport
