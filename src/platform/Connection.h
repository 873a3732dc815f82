#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Column.h"
#include "platform/Parameters.h"
#include "platform/forms/User.h"

struct sqlite3;

namespace vmreport {

class Statement;

/// An open database file. Statements are in the dialect of Access; each text is translated and prepared once,
/// so keep the text constant and pass what changes as parameters.
class Connection {
 public:
  enum : int { Closed = 0, Opened = 1 };

  Connection();
  ~Connection();
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  /// Name of the database provider. Kept for the caller; there is one engine.
  std::string Provider;

  /// Opens an existing file for reading and writing. A missing file, a folder, a file of another format and a
  /// locked database each throw an Error that says so. The databases have no users: name and password are
  /// accepted and not checked.
  void Open(const std::string& path, const std::string& user = {}, const std::string& password = {});
  /// Opens a new database in memory that a script of SQLite's own statements makes, such as a schema.
  void OpenScript(const std::string& script);
  /// Opens a private copy in memory of a database image, as serialize() returns it.
  void OpenImage(const std::vector<unsigned char>& image);
  std::vector<unsigned char> serialize() const;
  void Close();

  int State() const { return database_ ? Opened : Closed; }
  /// The path that was opened last.
  const std::string& DataSource() const { return path_; }
  bool hasTable(std::string_view name) const;

  /// Runs a statement that returns no rows.
  void Execute(std::string_view statement, Parameters parameters = {});
  /// The first column of the first row; Empty when there is no row. Stops at that row.
  Value firstValue(std::string_view statement, Parameters parameters = {});
  /// Whether the statement returns a row.
  bool exists(std::string_view statement, Parameters parameters = {});

  /// Everything written until the end of the block reaches the file at once, also when an error ends it: rows
  /// saved before the error stay. A crash leaves the file as it was before the block. The end of the block
  /// throws when the file can't be written, since nothing was saved then. An inner block joins the outer one.
  /// Questions to a file are many times cheaper inside a block: it is locked once, not for each of them.
  /// Messages are shown after it, since nobody else can save as long as the file is locked.
  class Transaction {
   public:
    explicit Transaction(Connection&);
    ~Transaction() noexcept(false);
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

   private:
    const LaterMessages unlocked_;  // shown when the end of the block has freed the file
    Connection& connection_;
    bool owner_;
  };

 private:
  friend class Recordset;
  class Tables;      // what the database has, for the translation
  class Statements;  // prepared ones, found by their text

  void adopt(sqlite3* database);
  sqlite3* require() const;
  Statement& prepare(std::string_view statement);
  Statement& prepareNative(std::string_view statement);  // SQLite's own dialect

  sqlite3* database_ = nullptr;
  std::string path_;
  std::unique_ptr<Tables> tables_;
  std::unique_ptr<Statements> statements_;
};

using ConnectionPtr = std::shared_ptr<Connection>;

}  // namespace vmreport
