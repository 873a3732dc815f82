#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>
#include <filesystem>
#include <limits>

#include "LargeFarm.h"
#include "StatementReplay.h"
#include "host/Databases.h"
#include "host/Project.h"
#include "host/Request.h"
#include "host/Sample.h"

// How long each report of the catalogue takes from closed databases on, in milliseconds of the processor's
// time, since waiting for the disk tells nothing:
//
//   Time     on a farm a hundred times the sample
//   growth   that time beside the one on a farm ten times the sample; at most 12
//   reads    that time beside reading every row of the large farm's file once; at most 5
//   SQLite   what SQLite alone needs for the report's statements on the large farm

namespace vmreport {
namespace {

constexpr std::int16_t year = 2026;

/// The quickest of a few runs, as the one that was disturbed least. Each begins with empty scratch tables.
template <class Work>
double milliseconds(Connection& farm, const Work& work) {
  double best = std::numeric_limits<double>::max();
  for (int run = 0; run < 3; ++run) {
    emptyScratchTables(farm);
    const std::clock_t start = std::clock();
    work();
    best = std::min(best, 1000.0 * (std::clock() - start) / CLOCKS_PER_SEC);
  }
  return best;
}

class LargeFarm {
 public:
  explicit LargeFarm(int times) {
    const std::filesystem::path folder = largeFarm(times);
    options_.farm = folder / "farm.db";
    options_.resource = folder / "resource.db";
    options_.shared = folder / "shared.db";
    farm_.Open(options_.farm);
  }

  double timeToRead() {
    const StatementReplay everything = StatementReplay::ofAllTables(options_.farm);
    return milliseconds(farm_, [&] { everything.run(); });
  }
  double timeOf(const Catalogue::Entry& report) {
    return milliseconds(farm_, [&] { request(report); });
  }
  double timeOfSqlite(const Catalogue::Entry& report) {
    const StatementReplay statements([&] { request(report); });
    return milliseconds(farm_, [&] { statements.run(); });
  }

 private:
  void request(const Catalogue::Entry& report) { requestReport(report, year, options_, farm_); }

  Options options_{{}};
  Connection farm_;
};

void measure(benchmark::State& state, const Catalogue::Entry& report) {
  static LargeFarm tenfold(10), hundredfold(100);
  try {
    // Anew beside each report, since a shared machine's speed drifts.
    const double reading = hundredfold.timeToRead(), time = hundredfold.timeOf(report);
    for (auto _ : state) state.SetIterationTime(time / 1000);
    state.counters["growth"] = time / tenfold.timeOf(report);
    state.counters["reads"] = time / reading;
    state.counters["SQLite"] = hundredfold.timeOfSqlite(report);
  } catch (const Error& error) {
    state.SkipWithError(error.what());
  }
}

void registerReports() {
  Connection resource;
  resource.Open(sampleDatabases(projectFolder()) / "resource.db");
  for (const Catalogue::Entry& report : Catalogue(resource, year).entries()) {
    if (neverHasRows(report)) continue;
    benchmark::RegisterBenchmark((report.id + " " + report.name).c_str(), measure, report)
        ->Iterations(1)
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond);
  }
}

}  // namespace
}  // namespace vmreport

int main(int count, char** arguments) {
  vmreport::registerReports();
  benchmark::Initialize(&count, arguments);
  benchmark::RunSpecifiedBenchmarks();
}
