#pragma once

#include <cstdint>
#include <string>

#include "frame/basMain.h"
#include "platform/Connection.h"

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

 private:
  Farm farm_;
};

}  // namespace vmreport
