#include <benchmark/benchmark.h>

#include <ctime>
#include <filesystem>

#include "StatementReplay.h"
#include "VMRC.h"
#include "host/Project.h"
#include "host/Sample.h"
#include "platform/Connection.h"
#include "platform/Recordset.h"

// How long a report takes from closed databases on, for the sample farm (/1) and for a farm that has each of
// its parcels a hundred times (/100). "SQLite" is what SQLite alone needs for the same statements, in
// milliseconds, and "ratio" compares the two; both count the processor's time, since waiting for the disk
// tells nothing.

namespace vmreport {
namespace {

/// Adds copies of all parcels with what belongs to them.
void enlarge(Connection& farm, int times) {
  const Connection::Transaction transaction(farm);
  for (const std::string table : {"vmGEParzelle", "vmGEParzelleKultur", "vmGEParzelleVorkultur",
                                  "vmGEParzelleOekofläche", "vmGEParzelle_vmGrundstueck", "vmGrundstueck"}) {
    Recordset rows(farm, "SELECT * FROM " + table), target = Recordset::table(farm, table);
    for (int copy = 2; copy <= times; ++copy) {
      const std::string suffix = " " + std::to_string(copy);
      for (const Recordset& row : rows) {
        target.AddNew();
        for (const Column& column : rows.columns()) {
          const Value& value = row[column.name];
          const bool isOwn = column.name.ends_with("ID") || column.name == "Bezeichnung";
          target[column.name] = isOwn && value.isText() ? toText(value) + suffix : value;
        }
        target.Update();
      }
    }
  }
}

std::filesystem::path enlarged(const std::filesystem::path& sample, int times) {
  const std::filesystem::path folder = sample.string() + "-large";
  std::filesystem::remove_all(folder);
  std::filesystem::copy(sample, folder);
  Connection farm;
  farm.Open(folder / "farm.db");
  enlarge(farm, times);
  return folder;
}

const std::filesystem::path& databases(int times) {
  static const std::filesystem::path sample = sampleDatabases(projectFolder()), large = enlarged(sample, 100);
  return times == 1 ? sample : large;
}

template <class Work>
double milliseconds(const Work& work) {
  const std::clock_t start = std::clock();
  work();
  return 1000.0 * (std::clock() - start) / CLOCKS_PER_SEC;
}

void PrepareReport(benchmark::State& state, const char* id) {
  const std::filesystem::path& folder = databases(state.range(0));
  VMRC control;
  control.VelmoraDatenbank(folder / "farm.db");
  control.ResourcenDatenbank(folder / "resource.db");
  control.SharedDatenbank(folder / "shared.db");
  control.Betriebsjahr(2026);
  control.Sprache(1);
  control.WriteProperty("silent", true);

  bool isPrepared = false;
  const auto prepare = [&] {
    Report report;
    report.takesAllFields = true;
    isPrepared = control.PrepareReport(id, report);
  };
  const StatementReplay statements(prepare);
  if (!isPrepared) return state.SkipWithError(control.LastError().c_str());

  const double component = milliseconds([&] {
    for (auto _ : state) prepare();
  });
  const double sqlite = milliseconds([&] {
    for (int i = 0; i < state.iterations(); ++i) statements.run();
  });
  state.counters["SQLite"] = sqlite / state.iterations();
  state.counters["ratio"] = component / sqlite;
}

void forBothFarms(benchmark::internal::Benchmark* report) {
  report->Arg(1)->Arg(100)->Unit(benchmark::kMillisecond);
}
BENCHMARK_CAPTURE(PrepareReport, PERDeckblatt, "S01")->Apply(forBothFarms);
BENCHMARK_CAPTURE(PrepareReport, Fruchtfolge, "S02")->Apply(forBothFarms);
BENCHMARK_CAPTURE(PrepareReport, Fruchtfolgerapport, "S03")->Apply(forBothFarms);
BENCHMARK_CAPTURE(PrepareReport, Biodiversitaetsfoerderung, "S04")->Apply(forBothFarms);
BENCHMARK_CAPTURE(PrepareReport, Bodenbedeckung, "S05")->Apply(forBothFarms);

}  // namespace
}  // namespace vmreport
