#pragma once

#include <fstream>
#include <string>

#include "platform/Connection.h"

namespace vmreport {

/// A database in memory from CREATE and INSERT statements.
class TestDatabase : public Connection {
 public:
  explicit TestDatabase(const std::string& script) { OpenScript(script); }

  void save(const std::string& path) const {
    const auto image = serialize();
    std::ofstream(path, std::ios::binary).write(reinterpret_cast<const char*>(image.data()), image.size());
  }
};

}  // namespace vmreport
