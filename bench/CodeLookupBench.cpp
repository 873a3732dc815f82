/*
 * Fills one code table and times the same million lookups on it twice, first through SQLite on a
 * serialized copy and then through clsvmEigenschaft. The table is made at the first call of farm()
 * and shared by both runs; codes carries the time of the first over to the second.
 */
#include "BesideSqlite.h"
#include "host/Databases.h"
#include "host/Project.h"
#include "platform/Recordset.h"
#include "refdata/clsvmEigenschaft.h"

// How many codes a second the reports can look up: the texts of 200 families with 50 elements each, in three
// languages and two ranges of years.

namespace vmreport {
namespace {

constexpr int lookups = 1'000'000;

ConnectionPtr codeTable() {
  const Databases databases(Schema(projectFolder() / "schema"));
  const Connection::Transaction transaction(*databases.farm);
  Recordset table = Recordset::table(*databases.farm, "vmEigenschaft");
  // Each combination of family, element, language and range occurs once: 200 * 50 * 3 * 2 =
  // 60,000. Row 301 gets Typ 2, Elementcode 1, Sprache 1 and the years 2020 to 2039, so a question
  // for 2026 meets one row.
  for (int i = 0; i < 60'000; ++i) {
    table.Add({{"Typ", i / 300 + 1},
               {"Elementcode", i / 6 % 50 + 1},
               {"Sprache", i / 2 % 3 + 1},
               {"GueltigAbJahr", i % 2 == 0 ? 2000 : 2020},
               {"GueltigBisJahr", i % 2 == 0 ? 2019 : 2039},
               {"Text", "Bezeichnung der Eigenschaft " + std::to_string(i)}});
  }
  return databases.farm;
}

const ConnectionPtr& farm() {
  static const ConnectionPtr farm = codeTable();
  return farm;
}

int familyOf(int i) {
  return i / 50 % 200 + 1;
}
int elementOf(int i) {
  return i % 50 + 1;
}

BesideSqlite codes;

void CodesFromSQLite(benchmark::State& state) {
  PlainSqlite sqlite(farm()->serialize(),
                     "SELECT Text FROM vmEigenschaft WHERE Typ = ? AND Elementcode = ? AND Sprache = ?"
                     " AND ? BETWEEN GueltigAbJahr AND GueltigBisJahr");
  codes.measure(state, [&](int i) { return sqlite.ask({familyOf(i), elementOf(i), Deutsch, 2026}); });
}
BENCHMARK(CodesFromSQLite)->Iterations(lookups);

void CodesFromTheirClass(benchmark::State& state) {
  const clsvmEigenschaft table({farm(), 2026, 1, Deutsch});
  codes.measure(state, [&](int i) { return table.GetText(Codefamilie{familyOf(i)}, elementOf(i)); });
}
BENCHMARK(CodesFromTheirClass)->Iterations(lookups);

}  // namespace
}  // namespace vmreport
