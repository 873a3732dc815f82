/*
 * Opens an SQLite database from a file, a script or an image in memory and runs statements on it.
 * The three ways of opening all pass through adopt(), which checks the handle and creates the
 * table catalogue and the statement cache. prepare() takes a statement from the cache or
 * translates it with the help of the catalogue, and Execute(), firstValue() and exists() run what
 * it returns. Catalogue and cache belong to one handle, so Close() drops them along with it.
 */
#include "platform/Connection.h"

#include <sqlite3.h>

#include <algorithm>
#include <cstring>
#include <exception>
#include <filesystem>
#include <functional>
#include <list>
#include <system_error>
#include <unordered_map>

#include "platform/Statement.h"
#include "platform/Text.h"
#include "platform/sql/Scope.h"
#include "platform/sql/Translate.h"

namespace vmreport {

class Connection::Tables : public sql::Catalog {
 public:
  explicit Tables(sqlite3* database) : database_(database) {}

  const Table* find(std::string_view name) const override {
    // A name that is not known yet makes the catalogue read all names again, so a table created in
    // the meantime is found.
    if (const Table* table = known(name)) return table;
    readNames();
    return known(name);
  }

 private:
  const Table* known(std::string_view name) const {
    for (Table& table : tables_) {
      if (!sameName(table.name, name)) continue;
      // An empty list of columns means that they have not been read yet.
      if (table.columns.empty()) {
        table.columns = *Statement(database_, "SELECT * FROM " + sql::quotedName(table.name)).columns();
        sql::markKeys(database_, table);
      }
      return &table;
    }
    return nullptr;
  }

  /// Adds tables and removes none, since the statement in translation points to those that it named before.
  void readNames() const {
    Statement statement(database_, "SELECT name FROM sqlite_master WHERE type IN ('table', 'view')");
    Statement::Run run(statement, {});
    while (run.next()) {
      std::string name = run.value(0).get<std::string>();
      const bool isNew = std::ranges::find(tables_, name, &Table::name) == tables_.end();
      if (isNew) tables_.push_back({std::move(name), {}});
    }
  }

  sqlite3* database_;
  // A list, because find() hands out pointers to its elements and these must stay valid when
  // tables are added. It is mutable since the const find() fills it.
  mutable std::list<Table> tables_;  // columns are read when a statement first names the table
};

class Connection::Statements {
 public:
  Statement* find(std::string_view text) {
    const auto found = statements_.find(text);
    return found == statements_.end() ? nullptr : &found->second;
  }

  Statement& add(std::string_view text, sqlite3* database, const sql::Translation& translation) {
    // Statements with lists differ each time and would pile up. The few that repeat are soon prepared again.
    if (statements_.size() >= 500) statements_.clear();
    // The reference survives later additions but not the clearing above, so callers should run the
    // statement at once and not keep it.
    return statements_.try_emplace(std::string(text), database, translation.text, translation.columns)
        .first->second;
  }

 private:
  struct Hash {
    using is_transparent = void;
    // Together with is_transparent this lets find() search by a string_view without building a
    // string first.
    std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };
  std::unordered_map<std::string, Statement, Hash, std::equal_to<>> statements_;
};

namespace {

sqlite3* openFile(const std::string& path) {
  sqlite3* database = nullptr;
  // Without SQLITE_OPEN_CREATE a missing file is not created. NOMUTEX means that two threads must
  // not use the connection at the same time. The result is not examined here, since adopt() asks
  // the handle for its error.
  sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
  return database;
}

}  // namespace

Connection::Connection() = default;
Connection::~Connection() {
  Close();
}

void Connection::Open(const std::string& path, const std::string&, const std::string&) {
  Close();
  // Kept even if opening fails, so that require() can name the database in its message.
  path_ = path;
  if (!std::filesystem::exists(path)) {
    throw Error(Error::FileNotFound, "The database does not exist: " + path);
  }
  if (std::filesystem::is_directory(path)) {
    throw Error(Error::DatabaseError, "This is a folder, not a database: " + path);
  }
  if (std::error_code none; std::filesystem::is_empty(path, none)) {  // SQLite would take it for a new one
    throw Error(Error::DatabaseError, "The database file is empty: " + path);
  }
  // An absolute path can't be taken for one of SQLite's special names.
  adopt(openFile(std::filesystem::absolute(path)));
}

void Connection::OpenScript(const std::string& script) {
  Close();
  path_ = ":memory:";
  adopt(openFile(path_));
  if (sqlite3_exec(database_, script.c_str(), nullptr, nullptr, nullptr) != SQLITE_OK) {
    throw Error(Error::DatabaseError, lastProblem(database_) + ": the script of a new database");
  }
}

void Connection::OpenImage(const std::vector<unsigned char>& image) {
  Close();
  path_ = ":memory:";
  // SQLite frees this buffer itself because of FREEONCLOSE and may enlarge it because of
  // RESIZEABLE, so it must come from SQLite's own allocator. For an empty image the allocator
  // returns null, which ends in bad_alloc.
  auto* copy = static_cast<unsigned char*>(sqlite3_malloc64(image.size()));
  if (!copy) throw std::bad_alloc();
  std::memcpy(copy, image.data(), image.size());
  sqlite3* database = openFile(path_);
  sqlite3_deserialize(database, "main", copy, image.size(), image.size(),
                      SQLITE_DESERIALIZE_FREEONCLOSE | SQLITE_DESERIALIZE_RESIZEABLE);
  adopt(database);
}

void Connection::adopt(sqlite3* database) {
  // Closes the handle if anything below throws. Only release() hands it over to the connection.
  std::unique_ptr<sqlite3, int (*)(sqlite3*)> opened(database, sqlite3_close);
  // Asked before any other call on the handle, which could replace the error code.
  if (sqlite3_errcode(database) == SQLITE_CANTOPEN) {
    const std::error_code reason(sqlite3_system_errno(database), std::generic_category());
    throw Error(Error::DatabaseError, reason.message() + ": " + path_);
  }
  // A locked database is tried again for up to a second before the call fails.
  sqlite3_busy_timeout(database, 1000);
  sql::prepareDatabase(database);
  // The first read shows whether the file is a database, and whether another program keeps it to itself.
  const char* const settings =
      "PRAGMA cache_size = -65536; PRAGMA temp_store = MEMORY; PRAGMA schema_version";
  if (sqlite3_exec(database, settings, nullptr, nullptr, nullptr) != SQLITE_OK) {
    throw Error(Error::DatabaseError, lastProblem(database) + ": " + path_);
  }
  database_ = opened.release();
  tables_ = std::make_unique<Tables>(database_);
  statements_ = std::make_unique<Statements>();
}

std::vector<unsigned char> Connection::serialize() const {
  sqlite3_int64 size = 0;
  unsigned char* image = sqlite3_serialize(require(), "main", &size, 0);
  if (!image) throw std::bad_alloc();
  std::vector<unsigned char> result(image, image + size);
  // The image was allocated by SQLite and has to go back to it once it is copied.
  sqlite3_free(image);
  return result;
}

void Connection::Close() {
  // The prepared statements must go first: sqlite3_close() refuses to close a database that still
  // has some. Closing a null handle does nothing, so Close() may be called repeatedly.
  statements_.reset();
  tables_.reset();
  sqlite3_close(database_);
  database_ = nullptr;
}

bool Connection::hasTable(std::string_view name) const {
  require();
  return tables_->find(name) != nullptr;
}

sqlite3* Connection::require() const {
  if (!database_)
    throw Error(Error::ObjectNotSet, "The database is not open" + (path_.empty() ? "" : ": " + path_));
  return database_;
}

Statement& Connection::prepare(std::string_view text) {
  require();
  if (Statement* known = statements_->find(text)) return *known;
  // The cache is keyed by the text as the caller wrote it, so a repeated statement skips the
  // translation too.
  return statements_->add(text, database_, sql::translate(text, *tables_));
}

Statement& Connection::prepareNative(std::string_view text) {
  require();
  if (Statement* known = statements_->find(text)) return *known;
  return statements_->add(text, database_, {std::string(text), {}});
}

void Connection::Execute(std::string_view statement, Parameters parameters) {
  // One step carries a statement that returns no rows to its end.
  Statement::Run(prepare(statement), parameters).next();
}

Value Connection::firstValue(std::string_view statement, Parameters parameters) {
  Statement::Run run(prepare(statement), parameters);
  // Without a row the result is an empty Value.
  return run.next() ? run.value(0) : Value();
}

bool Connection::exists(std::string_view statement, Parameters parameters) {
  return Statement::Run(prepare(statement), parameters).next();
}

// Autocommit is off while a transaction is open. An inner Transaction then owns nothing and leaves
// BEGIN and COMMIT to the outer one.
Connection::Transaction::Transaction(Connection& connection)
    : connection_(connection), owner_(sqlite3_get_autocommit(connection.require())) {
  if (owner_) Statement::Run(connection_.prepareNative("BEGIN"), {}).next();
}

// May throw, unlike ordinary destructors, so that a failed COMMIT reaches the caller.
Connection::Transaction::~Transaction() noexcept(false) {
  if (!owner_) return;
  try {
    Statement::Run(connection_.prepareNative("COMMIT"), {}).next();
  } catch (const Error&) {
    // A failed COMMIT can leave the transaction open, and later ones would then take themselves
    // for inner ones.
    if (connection_.database_) sqlite3_exec(connection_.database_, "ROLLBACK", nullptr, nullptr, nullptr);
    // While another exception is unwinding the stack, a second one leaving the destructor would
    // end the program, so the first one is left to tell of the trouble.
    if (!std::uncaught_exceptions()) throw;
  }
}

}  // namespace vmreport
