#pragma once

#include <cstdint>
#include <string>

#include "frame/basMain.h"
#include "frame/clsDBAccess.h"
#include "platform/Connection.h"
#include "refdata/Record.h"

namespace vmreport {

/// What every class that reads a farm must know: where, for which year, plan variant and language.
struct Farm {
  ConnectionPtr database;
  std::int16_t year = 0;
  Byte variant = 0;
  std::int16_t language = 0;
};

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
  Connection& db() const {
    if (!farm_.database) throw Error(Error::ObjectNotSet, "No database was given");
    return *farm_.database;
  }

  /// What the statement finds first, as the type of the empty value: lookup(sql, {year(), key(id)}, 0.0). No
  /// row and a missing value count as empty; an error is trapped.
  template <class T>
  auto lookup(std::string_view statement, Parameters parameters, T empty) const {
    return trap([&] { return valueOr(db().firstValue(statement, parameters), empty); });
  }
  /// Whether the statement finds a row; an error is trapped.
  bool finds(std::string_view statement, Parameters parameters) const {
    return trap([&] { return db().exists(statement, parameters); });
  }
  /// The first row that the statement finds; an error is trapped and gives none.
  Record record(std::string_view statement, Parameters parameters) const {
    return trap([&] { return Record(db(), statement, parameters); });
  }
  /// The rows of the statement as a list with these columns, missing values filled up. An error is trapped
  /// and ends the list.
  Recordset list(const Columns& columns, std::string_view statement, Parameters parameters) const;

  /// The key of a record as a parameter. An empty one names no record, whatever the table holds.
  static Value key(const std::string& id) { return id.empty() ? Value(Null) : Value(id); }

 private:
  Farm farm_;
};

}  // namespace vmreport
