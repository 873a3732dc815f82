#pragma once

#include <cstdint>

#include "export/ExportTraps.h"

namespace vmreport {

/// The price at which a category of animals stands in the inventory of a year. A key stays until it is set
/// again.
class clsvmRichtpreis {
 public:
  explicit clsvmRichtpreis(ExportTraps& traps) : traps_(traps) {}

  void Code(std::int32_t category) { code_ = category; }
  void Einheit(std::int32_t priceUnit) { unit_ = priceUnit; }
  void Betriebsjahr(std::int32_t year) { year_ = year; }
  /// 0 when there is none, and after an error, which the user is told.
  Currency Richtpreis() const;
  void SharedDB(ConnectionPtr database) { shared_.database = std::move(database); }

 private:
  ExportTraps& traps_;
  Farm shared_;
  std::int32_t code_ = 0, unit_ = 0, year_ = 0;
};

}  // namespace vmreport
