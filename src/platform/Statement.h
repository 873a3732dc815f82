#pragma once

#include <memory>
#include <string>

#include "platform/Column.h"
#include "platform/Connection.h"

struct sqlite3_stmt;

namespace vmreport {

/// A prepared statement of SQLite and the columns that it returns.
class Statement {
 public:
  /// Without columns given, they are taken from the tables that the statement reads.
  Statement(sqlite3* database, const std::string& text, Columns columns = {});
  ~Statement();
  Statement(const Statement&) = delete;
  Statement& operator=(const Statement&) = delete;

  /// Shared with the results, so that a result of one row does not copy its columns.
  const std::shared_ptr<const Columns>& columns() const { return columns_; }
  /// Whether a run leaves the database as it is.
  bool onlyReads() const;

  /// One run from its parameters to its last row. The statement is free again when the run ends, so that
  /// nothing stays locked; the parameters must live until then.
  class Run {
   public:
    Run(Statement& statement, Parameters parameters);
    ~Run();
    Run(const Run&) = delete;
    Run& operator=(const Run&) = delete;

    /// Steps to the next row; false after the last one.
    bool next();
    /// A value of the current row in the kind of its column, or as what it is when it does not fit.
    Value value(int column) const;

   private:
    Statement& statement_;
  };

 private:
  sqlite3_stmt* handle_ = nullptr;
  std::shared_ptr<const Columns> columns_;
  std::vector<std::string> marks_;  // of its parameters in their order: ":year", "?2"
};

/// What SQLite last complained about.
std::string lastProblem(sqlite3* database);

}  // namespace vmreport
