#pragma once

#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include <ctime>
#include <initializer_list>
#include <string>
#include <vector>

#include "platform/sql/Translate.h"

namespace vmreport {

/// SQLite without the component: one prepared question to a copy of a database, answered with a text.
class PlainSqlite {
 public:
  PlainSqlite(const std::vector<unsigned char>& image, const std::string& question) : image_(image) {
    sqlite3_open_v2(":memory:", &database_, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
    sql::prepareDatabase(database_);
    sqlite3_deserialize(database_, "main", image_.data(), image_.size(), image_.size(), 0);
    sqlite3_prepare_v2(database_, question.c_str(), -1, &statement_, nullptr);
  }
  ~PlainSqlite() {
    sqlite3_finalize(statement_);
    sqlite3_close(database_);
  }
  PlainSqlite(const PlainSqlite&) = delete;
  PlainSqlite& operator=(const PlainSqlite&) = delete;

  std::string ask(std::initializer_list<int> keys) {
    int index = 0;
    for (const int key : keys) sqlite3_bind_int(statement_, ++index, key);
    sqlite3_step(statement_);
    std::string text = reinterpret_cast<const char*>(sqlite3_column_text(statement_, 0));
    sqlite3_reset(statement_);
    return text;
  }

 private:
  std::vector<unsigned char> image_;
  sqlite3* database_ = nullptr;
  sqlite3_stmt* statement_ = nullptr;
};

/// Asks the same questions in several ways. "ratio" is the time of a way beside that of the first one, which
/// is SQLite itself.
class BesideSqlite {
 public:
  /// Runs ask(i) for every iteration.
  template <class Ask>
  void measure(benchmark::State& state, Ask ask) {
    const std::clock_t start = std::clock();  // of this program alone, whatever else the machine does
    int i = 0;
    for (auto _ : state) benchmark::DoNotOptimize(ask(i++));
    const double time = static_cast<double>(std::clock() - start);
    if (sqliteTime_ == 0) sqliteTime_ = time;
    state.counters["ratio"] = time / sqliteTime_;
    state.SetItemsProcessed(state.iterations());
  }

 private:
  double sqliteTime_ = 0;
};

}  // namespace vmreport
