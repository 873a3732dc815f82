#pragma once

#include <string>

#include "platform/Connection.h"

namespace vmreport {

/// A database in memory from CREATE and INSERT statements.
class TestDatabase : public Connection {
 public:
  explicit TestDatabase(const std::string& script) { OpenScript(script); }
};

}  // namespace vmreport
