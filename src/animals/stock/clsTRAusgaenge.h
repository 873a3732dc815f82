#pragma once

#include "animals/stock/MovementList.h"

namespace vmreport {

/// The animals that left in a period, and when a single one came back.
class clsTRAusgaenge final : public MovementList {
 public:
  explicit clsTRAusgaenge(Farm farm = {});

  void Eingangsdatum(Date day) { since_ = day; }
  /// Searches the animal's last exit from that entry to the end of the period.
  bool ExistiertAusgangsdatum() { return findDate("MAX", since_, found_); }
  /// What the last successful search found.
  Date Ausgangsdatum() const { return found_; }

 private:
  std::optional<Date> laterMovement(const std::string& animal, Date moved) const override;

  Date since_ = today(), found_ = today();
};

}  // namespace vmreport
