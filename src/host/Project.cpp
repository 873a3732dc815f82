/*
 * Returns the path in SOURCE_FOLDER, which is fixed at build time.
 */
#include "host/Project.h"

namespace vmreport {

std::filesystem::path projectFolder() {
  return SOURCE_FOLDER;
}

}  // namespace vmreport
