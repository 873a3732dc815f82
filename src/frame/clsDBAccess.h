#pragma once

#include <array>
#include <string>

#include "platform/Connection.h"

namespace vmreport {

enum eDBConn : int {
  DBC_KVE = 1,  ///< the farm's own database
  DBC_SHARED = 2,
  DBC_RES = 4,
  DBC_ALL = 7,
};

/// Holds the connections to the three databases for a host that asks the entity classes itself. A connection
/// stays the same object, open or not, until the holder ends and closes it.
class clsDBAccess {
 public:
  clsDBAccess() = default;
  ~clsDBAccess();
  clsDBAccess(const clsDBAccess&) = delete;
  clsDBAccess& operator=(const clsDBAccess&) = delete;

  // A setting is read from one database and written to every database named. Only the path can't be the same
  // for all: it is written to one.
  std::string providerDB(eDBConn which) const { return read(which, &Database::provider); }
  std::string pathDB(eDBConn which) const { return read(which, &Database::path); }
  std::string userDB(eDBConn which) const { return read(which, &Database::user); }
  std::string passwordDB(eDBConn which) const { return read(which, &Database::password); }
  void providerDB(eDBConn which, const std::string& name) { write(which, &Database::provider, name); }
  void pathDB(eDBConn which, const std::string& path);
  void userDB(eDBConn which, const std::string& name) { write(which, &Database::user, name); }
  void passwordDB(eDBConn which, const std::string& password) { write(which, &Database::password, password); }

  /// The connection to one database; none for any other selection.
  ConnectionPtr getDB(eDBConn which) const;

  /// Opens one database or all three. Arguments that aren't empty are kept for later calls. An open
  /// connection stays as it is, but for the farm: asked for alone, it is opened again, since the host changes
  /// farms. A failure is False and leaves no last error.
  bool openDB(eDBConn which, const std::string& provider = {}, const std::string& path = {},
              const std::string& user = {}, const std::string& password = {});
  bool isOpen(eDBConn which) const;

 private:
  struct Database {
    eDBConn selector;
    std::string provider = "Microsoft.Jet.OLEDB.4.0";
    std::string path = {};
    std::string user = "Admin";
    std::string password = {};
    ConnectionPtr connection = std::make_shared<Connection>();
  };
  const Database* find(eDBConn which) const;
  std::string read(eDBConn which, std::string Database::*setting) const;
  void write(eDBConn which, std::string Database::*setting, const std::string& value);

  std::array<Database, 3> databases_ = {{{DBC_KVE}, {DBC_SHARED}, {DBC_RES}}};
};

}  // namespace vmreport
