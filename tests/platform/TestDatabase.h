#pragma once

#include <sqlite3.h>

#include <stdexcept>
#include <string>
#include <vector>

#include "platform/Connection.h"
#include "platform/sql/Translate.h"

namespace vmreport {

/// A database in memory from CREATE and INSERT statements.
class TestDatabase : public Connection {
 public:
  explicit TestDatabase(const std::string& script) { OpenImage(image(script)); }

  static std::vector<unsigned char> image(const std::string& script) {
    sqlite3* database = nullptr;
    sqlite3_open(":memory:", &database);
    sql::prepareDatabase(database);
    if (sqlite3_exec(database, script.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) {
      throw std::runtime_error(sqlite3_errmsg(database));
    }
    sqlite3_int64 size = 0;
    unsigned char* bytes = sqlite3_serialize(database, "main", &size, 0);
    std::vector<unsigned char> result(bytes, bytes + size);
    sqlite3_free(bytes);
    sqlite3_close(database);
    return result;
  }
};

}  // namespace vmreport
