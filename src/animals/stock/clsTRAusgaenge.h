#pragma once

#include "animals/stock/MovementList.h"

namespace vmreport {

/// The animals that left in a period, and when a single one came back.
class clsTRAusgaenge final : public MovementList {
 public:
  explicit clsTRAusgaenge(Farm farm = {});

  void Eingangsdatum(Date day) { since_ = day; }
  /// Whether the animal has left since that entry and is not back at the end of the period.
  bool ExistiertAusgangsdatum();
  /// What the last successful search found.
  Date Ausgangsdatum() const { return found_; }

 private:
  std::optional<Date> laterMovement(const std::string& animal, const Movement& exit) const override;

  Date since_ = today(), found_ = today();
};

}  // namespace vmreport
