/*
 * Each database is a record of settings with a connection object, and a selector is a bit mask
 * over these records. Reading needs an exact match, so DBC_ALL finds nothing, while writing and
 * opening test the bits and reach every record named. A changed setting takes effect when openDB
 * next hands it to a closed connection.
 */
#include "frame/clsDBAccess.h"

#include <algorithm>

namespace vmreport {

clsDBAccess::~clsDBAccess() {
  for (Database& database : databases_) database.connection->Close();
}

const clsDBAccess::Database* clsDBAccess::find(eDBConn which) const {
  const auto found = std::ranges::find(databases_, which, &Database::selector);
  return found == databases_.end() ? nullptr : &*found;
}

std::string clsDBAccess::read(eDBConn which, std::string Database::*setting) const {
  const Database* database = find(which);
  return database ? database->*setting : "";
}

void clsDBAccess::write(eDBConn which, std::string Database::*setting, const std::string& value) {
  for (Database& database : databases_)
    if (which & database.selector) database.*setting = value;
}

void clsDBAccess::pathDB(eDBConn which, const std::string& path) {
  // A path given for DBC_ALL is dropped silently, since find knows single selectors only.
  if (find(which)) write(which, &Database::path, path);
}

ConnectionPtr clsDBAccess::getDB(eDBConn which) const {
  const Database* database = find(which);
  return database ? database->connection : nullptr;
}

bool clsDBAccess::openDB(eDBConn which, const std::string& provider, const std::string& path,
                         const std::string& user, const std::string& password) {
  if (which != DBC_ALL && !find(which)) return false;
  if (!provider.empty()) providerDB(which, provider);
  if (!path.empty()) pathDB(which, path);
  if (!user.empty()) userDB(which, user);
  if (!password.empty()) passwordDB(which, password);
  try {
    // Closing first gets the farm past the isOpen test in the loop; DBC_ALL skips this, so an open
    // farm stays.
    if (which == DBC_KVE) getDB(which)->Close();
    for (Database& database : databases_) {
      if (!(which & database.selector) || isOpen(database.selector)) continue;
      database.connection->Provider = database.provider;
      database.connection->Open(database.path, database.user, database.password);
    }
    return true;
  } catch (const std::exception&) {
    // Databases opened before the failing one stay open, and the new settings stay stored.
    return false;
  }
}

bool clsDBAccess::isOpen(eDBConn which) const {
  const auto open = [](const Database& database) {
    return database.connection->State() != Connection::Closed;
  };
  if (which == DBC_ALL) return std::ranges::all_of(databases_, open);
  const Database* database = find(which);
  return database && open(*database);
}

}  // namespace vmreport
