#pragma once

#include <cstdint>
#include <string>

#include "export/ExportTraps.h"

namespace vmreport {

/// The account against which a category of animals is booked, by its balance account and cost unit. A key
/// stays until it is set again.
class clsvmInventarKontoOstrel {
 public:
  explicit clsvmInventarKontoOstrel(ExportTraps& traps) : traps_(traps) {}

  void Code(std::int32_t category) { code_ = category; }
  void Bilanzkonto(std::int32_t account) { account_ = std::to_string(account); }
  void Kostenträger(const std::string& costUnit) { costUnit_ = costUnit; }
  /// "0" where the row names none. Empty without a row, and after an error, which the user is told.
  std::string Gegenkonto() const;
  void SharedDB(ConnectionPtr database) { shared_.database = std::move(database); }

 private:
  ExportTraps& traps_;
  Farm shared_;
  std::int32_t code_ = 0;
  std::string account_, costUnit_;
};

}  // namespace vmreport
