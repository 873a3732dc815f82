/*
 * Builds a small indexed code table in memory, serializes it and lets each benchmark open its own
 * copy of that image, outside the measured loop. The three benchmarks ask the same keys in the
 * same order and share lookup, whose first run sets the time that the others are divided by;
 * SQLiteItself therefore has to stay registered first.
 */
#include "BesideSqlite.h"
#include "platform/Recordset.h"

// What one small question costs: a million texts of a code table by their key, asked through SQLite's own
// interface, through a recordset and through firstValue(). "ratio" compares each with SQLite itself.

namespace vmreport {
namespace {

constexpr int lookups = 1'000'000;
// PlainSqlite binds by position and SQLite numbers named marks as they first appear, so the keys
// given to ask() must keep the order family, element, language.
const char* const question =
    "SELECT Text FROM vmEigenschaft WHERE Typ = :family AND Elementcode = :element AND Sprache = :language";

std::vector<unsigned char> codeTable() {
  Connection connection;
  connection.OpenScript(R"(
      CREATE TABLE vmEigenschaft (Typ LONG, Elementcode LONG, Sprache SHORT, Text TEXT(50));
      WITH RECURSIVE n(i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM n WHERE i < 9999)
        INSERT INTO vmEigenschaft SELECT i / 100, i % 100, 1, 'Bezeichnung der Eigenschaft ' || i FROM n;
      CREATE INDEX byKey ON vmEigenschaft (Typ, Elementcode, Sprache);)");
  return connection.serialize();
}

const std::vector<unsigned char> image = codeTable();

// Follows the rows of codeTable(): 1234 asks for Typ 12 and Elementcode 34. From 10,000 on the
// keys repeat, so each question finds its row.
int familyOf(int i) {
  return i / 100 % 100;
}
int elementOf(int i) {
  return i % 100;
}

BesideSqlite lookup;

void SQLiteItself(benchmark::State& state) {
  PlainSqlite sqlite(image, question);
  lookup.measure(state, [&](int i) { return sqlite.ask({familyOf(i), elementOf(i), 1}); });
}
BENCHMARK(SQLiteItself)->Iterations(lookups);

void ThroughFirstValue(benchmark::State& state) {
  Connection connection;
  connection.OpenImage(image);
  lookup.measure(state, [&](int i) {
    return connection.firstValue(question,
                                 {{"family", familyOf(i)}, {"element", elementOf(i)}, {"language", 1}});
  });
}
BENCHMARK(ThroughFirstValue)->Iterations(lookups);

void ThroughRecordset(benchmark::State& state) {
  Connection connection;
  connection.OpenImage(image);
  lookup.measure(state, [&](int i) {
    Recordset rows(connection, question,
                   {{"family", familyOf(i)}, {"element", elementOf(i)}, {"language", 1}});
    return rows.text("Text");
  });
}
BENCHMARK(ThroughRecordset)->Iterations(lookups);

}  // namespace
}  // namespace vmreport
