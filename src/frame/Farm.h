#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "frame/basMain.h"
#include "platform/Recordset.h"

namespace vmreport {

/// The plan variant that every farm year has. It holds what was really done; the others are plans.
inline constexpr Byte actualVariant = 1;

/// A farm as a question sees it: in which database, for which year, plan variant and language. Statements
/// take the last three as :year, :variant and :language, unless they are given other values of these names.
struct Farm {
  ConnectionPtr database;
  std::int16_t year = 0;
  Byte variant = 0;
  std::int16_t language = 0;

  Connection& db() const;
  Recordset rows(std::string_view statement, Parameters parameters = {}) const;
  /// The first column of the first row; Empty when there is no row.
  Value firstValue(std::string_view statement, Parameters parameters = {}) const;
  bool exists(std::string_view statement, Parameters parameters = {}) const;

 private:
  std::array<Parameter, 3> settings() const;
};

/// The farm that the host opened, in the user's language.
Farm openFarm(std::int16_t year = gBetriebsjahr, Byte variant = 0);
/// The same for a year as a dialog answers it. A text that is no year throws.
Farm openFarm(const std::string& year, Byte variant = 0);

/// The same farm in another year.
Farm inYear(Farm farm, int year);

/// The key of a record as a parameter. An empty one names no record, whatever the table holds.
inline Value key(const std::string& id) {
  return id.empty() ? Value(Null) : Value(id);
}

}  // namespace vmreport
