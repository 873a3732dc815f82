#pragma once

#include <functional>
#include <string>
#include <vector>

struct sqlite3_stmt;

namespace vmreport {

/// The statements that some work runs, for SQLite alone to run again: with the same values, in the same
/// order, each text prepared once.
class StatementReplay {
 public:
  /// Does the work and writes down what it asks of the databases that it opens.
  explicit StatementReplay(const std::function<void()>& work);

  /// Reading every row of a database once.
  static StatementReplay ofAllTables(const std::string& database);

  /// From opening the databases to closing them. Reads every column of every row.
  void run() const;

 private:
  StatementReplay() = default;

  struct Text {
    std::string database, statement;
    bool operator==(const Text&) const = default;
  };
  struct Literal {
    int type;
    double number;
    std::string text;
  };
  struct Question {
    std::size_t text;
    std::vector<Literal> values;
  };

  void record(sqlite3_stmt*);
  static std::vector<Literal> valuesOf(sqlite3_stmt*);
  static void bind(sqlite3_stmt*, const std::vector<Literal>&);

  std::vector<Text> texts_;
  std::vector<Question> questions_;
};

}  // namespace vmreport
