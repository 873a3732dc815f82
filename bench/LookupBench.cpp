#include <benchmark/benchmark.h>
#include <sqlite3.h>

#include <chrono>
#include <cstring>

#include "platform/Recordset.h"

// What one small question costs: a million texts of a code table by their key, asked through SQLite's own
// interface, through a recordset and through firstValue(). "ratio" compares each with SQLite itself.

namespace vmreport {
namespace {

constexpr int families = 100, elements = 100, lookups = 1'000'000;
const char* const question = "SELECT Text FROM vmEigenschaft WHERE Typ = ? AND Elementcode = ? AND Sprache = ?";

std::vector<unsigned char> codeTable() {
  sqlite3* database = nullptr;
  sqlite3_open(":memory:", &database);
  sqlite3_exec(database, R"(
      CREATE TABLE vmEigenschaft (Typ LONG, Elementcode LONG, Sprache SHORT, Text TEXT(50));
      WITH RECURSIVE n(i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM n WHERE i < 9999)
        INSERT INTO vmEigenschaft SELECT i / 100, i % 100, 1, 'Bezeichnung der Eigenschaft ' || i FROM n;
      CREATE INDEX byKey ON vmEigenschaft (Typ, Elementcode, Sprache);)",
               nullptr, nullptr, nullptr);
  sqlite3_int64 size = 0;
  unsigned char* image = sqlite3_serialize(database, "main", &size, 0);
  std::vector<unsigned char> result(image, image + size);
  sqlite3_free(image);
  sqlite3_close(database);
  return result;
}

const std::vector<unsigned char> image = codeTable();

double sqliteSeconds = 0;  // of the first benchmark, which asks SQLite itself

/// Runs ask(family, element) for every iteration and reports its time per lookup as a multiple of SQLite's.
template <class Ask>
void measure(benchmark::State& state, Ask ask) {
  const auto start = std::chrono::steady_clock::now();
  int i = 0;
  for (auto _ : state) {
    benchmark::DoNotOptimize(ask(i / elements % families, i % elements));
    ++i;
  }
  const double seconds = std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  if (sqliteSeconds == 0) sqliteSeconds = seconds;
  state.counters["ratio"] = seconds / sqliteSeconds;
}

void SQLiteItself(benchmark::State& state) {
  sqlite3* database = nullptr;
  sqlite3_open_v2(":memory:", &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_NOMUTEX, nullptr);
  std::vector<unsigned char> copy = image;
  sqlite3_deserialize(database, "main", copy.data(), copy.size(), copy.size(), 0);
  sqlite3_stmt* statement = nullptr;
  sqlite3_prepare_v2(database, question, -1, &statement, nullptr);
  measure(state, [&](int family, int element) {
    sqlite3_bind_int(statement, 1, family);
    sqlite3_bind_int(statement, 2, element);
    sqlite3_bind_int(statement, 3, 1);
    sqlite3_step(statement);
    std::string text = reinterpret_cast<const char*>(sqlite3_column_text(statement, 0));
    sqlite3_reset(statement);
    return text;
  });
  sqlite3_finalize(statement);
  sqlite3_close(database);
}
BENCHMARK(SQLiteItself)->Iterations(lookups);

void ThroughFirstValue(benchmark::State& state) {
  Connection connection;
  connection.OpenImage(image);
  measure(state, [&](int family, int element) { return connection.firstValue(question, {family, element, 1}); });
}
BENCHMARK(ThroughFirstValue)->Iterations(lookups);

void ThroughRecordset(benchmark::State& state) {
  Connection connection;
  connection.OpenImage(image);
  measure(state, [&](int family, int element) {
    Recordset rows(connection, question, {family, element, 1});
    return valueOr(rows["Text"], "");
  });
}
BENCHMARK(ThroughRecordset)->Iterations(lookups);

}  // namespace
}  // namespace vmreport
