#pragma once

#include "animals/stock/MovementList.h"

namespace vmreport {

/// The animals that came in a period, and when a single one left again.
class clsTREingaenge final : public MovementList {
 public:
  explicit clsTREingaenge(Farm farm = {});

  void Ausgangsdatum(Date day) { since_ = day; }
  /// Searches the animal's first entry from that exit to the end of the period.
  bool ExistiertRueckkehrDatum() { return findDate("MIN", since_, found_); }
  /// What the last successful search found.
  Date Rueckkehrdatum() const { return found_; }

 private:
  std::optional<Date> laterMovement(const std::string& animal, Date moved) const override;

  Date since_ = today(), found_ = today();
};

}  // namespace vmreport
