#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "export/ExportTraps.h"
#include "export/FeatureTable.h"
#include "frame/Farm.h"

namespace vmreport {

/// What a host is told of each step that goes through rows. A step without rows tells nothing.
struct ProgressEvents {
  std::function<void(std::int32_t MaxValue)> ProgressInitialize;
  std::function<void(std::int32_t Value)> ProgressValue;  ///< before each row, from 1
  std::function<void()> ProgressTerminate;                ///< not after an error
};

/// The two editions of the data pool's forms, by the letter that begins their feature codes.
enum class Edition : char { Earlier = 'M', From2015 = 'P' };

/// One run of an export as its steps see it: the farm to ask, and the table that takes what they find.
class Extraction {
 public:
  Extraction(Edition edition, const Farm& farm, ExportTraps& traps, const ProgressEvents& progress)
      : edition(edition), farm(farm), traps(traps), progress_(progress) {}

  const Edition edition;
  const Farm& farm;
  ExportTraps& traps;
  FeatureTable features;
  /// The farm record's fifth grouping: a list of codes that later steps read.
  std::string sGruppeneinteilung5;

  /// "100_0100_10000" with the edition's letter before it.
  std::string code(const std::string& numbers) const { return static_cast<char>(edition) + numbers; }
  /// Stores a feature whose code is given without its letter.
  void write(const std::string& numbers, const Value& value, std::int32_t index = 0,
             const std::string& info = {});
  /// The same for amounts and codes that the data pool wants only when there is something.
  void writePositive(const std::string& numbers, const Value& value, std::int32_t index = 0,
                     const std::string& info = {});
  /// Stores a feature under its whole code.
  void store(const std::string& code, const Value& value, std::int32_t index = 0,
             const std::string& info = {});

  /// Runs a step whose error is told with the statement that it asked last.
  void query(const ExportTraps::Body& step);
  Recordset rows(const std::string& statement, Parameters parameters = {});

  /// Goes through a recordset or a container, and lets the host follow.
  template <class Rows, class Body>
  void forEach(Rows&& rows, Body&& body) const {
    const std::int32_t count = countOf(rows);
    if (count == 0) return;
    if (progress_.ProgressInitialize) progress_.ProgressInitialize(count);
    std::int32_t number = 0;
    for (const auto& row : rows) {
      if (progress_.ProgressValue) progress_.ProgressValue(++number);
      body(row);
    }
    if (progress_.ProgressTerminate) progress_.ProgressTerminate();
  }

 private:
  static std::int32_t countOf(const Recordset& rows) { return rows.RecordCount(); }
  static std::int32_t countOf(const auto& rows) { return static_cast<std::int32_t>(rows.size()); }

  const ProgressEvents& progress_;
  std::string lastStatement_;
};

/// The number of a cost centre or cost unit: the four digits after its letter, so that "T11" is 1100 and
/// "P12345" is 1234. Below 1 when the name holds none.
std::int32_t costObjectNumber(const std::string& name);

}  // namespace vmreport
