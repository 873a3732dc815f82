#pragma once

#include <cstdint>
#include <string>

#include "frame/Farm.h"
#include "frame/basMain.h"
#include "frame/clsDBAccess.h"
#include "platform/Connection.h"
#include "refdata/Codes.h"
#include "refdata/Record.h"

namespace vmreport {

/// Base of the entity and calculation classes. They are set up through the four properties, or at once with
/// the settings of the class that needs them:  clsvmEigenschaft codes(farm());
class FarmReader {
 public:
  FarmReader() = default;
  explicit FarmReader(Farm farm) : farm_(std::move(farm)) {}

  void VelmoraDB(ConnectionPtr database) { farm_.database = std::move(database); }
  /// The same from a host's holder of connections.
  void dbAccess(const clsDBAccess& databases) { VelmoraDB(databases.getDB(DBC_KVE)); }
  /// A text that is no year throws.
  void Betriebsjahr(const std::string& year) { farm_.year = toInteger(year); }
  void Betriebsjahr(std::int16_t year) { farm_.year = year; }
  void SollIst(Byte variant) { farm_.variant = variant; }
  void Sprache(std::int16_t language) { farm_.language = language; }

 protected:
  const Farm& farm() const { return farm_; }
  std::int16_t year() const { return farm_.year; }
  Byte variant() const { return farm_.variant; }
  std::int16_t language() const { return farm_.language; }
  Connection& db() const { return farm_.db(); }

  // Statements take :year, :variant and :language from the settings above.

  /// All rows of the statement. An error is left to the caller's trap.
  Recordset rows(std::string_view statement, Parameters parameters = {}) const {
    return farm_.rows(statement, parameters);
  }

  // The others trap their error and answer as if there were no row.

  /// What the statement finds first: lookup<double>(area, {{"crop", key(id)}}). No row and a missing value
  /// are 0, False or the empty text.
  template <class T>
  T lookup(std::string_view statement, Parameters parameters = {}) const {
    return trap([&] {
      const Value found = farm_.firstValue(statement, parameters);
      return inColumn(statement, [&] { return valueOr<T>(found); });
    });
  }
  /// Whether the statement finds a row.
  bool finds(std::string_view statement, Parameters parameters = {}) const {
    return trap([&] { return farm_.exists(statement, parameters); });
  }
  /// The first row that the statement finds.
  Record record(std::string_view statement, Parameters parameters = {}) const {
    return trap([&] { return Record(rows(statement, parameters)); });
  }
  /// The rows of the statement as a list with these columns, missing values filled up.
  Recordset list(const Columns& columns, std::string_view statement, Parameters parameters = {}) const;

 private:
  Farm farm_;
};

/// A calculation that needs no more than the farm, with its figures:  computed<clsFlaechen>(farm).DFlaeche()
template <class Calculation>
Calculation computed(const Farm& farm) {
  Calculation calculation(farm);
  calculation.Berechnen();
  return calculation;
}

}  // namespace vmreport
