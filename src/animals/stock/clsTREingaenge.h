#pragma once

#include "animals/stock/MovementList.h"

namespace vmreport {

/// The animals that came in a period, and when a single one left again.
class clsTREingaenge final : public MovementList {
 public:
  explicit clsTREingaenge(Farm farm = {});

  void Ausgangsdatum(Date day) { since_ = day; }
  /// The running number of that exit: entries of its date follow it when theirs is higher.
  void Laufnummer(std::int32_t number) { number_ = number; }
  /// Searches the animal's first entry after that exit, up to the end of the period.
  bool ExistiertRueckkehrDatum();
  /// What the last successful search found.
  Date Rueckkehrdatum() const { return found_; }

 private:
  std::optional<Date> laterMovement(const std::string& animal, const Movement& entry) const override;

  Date since_ = today(), found_ = today();
  std::int32_t number_ = 0;
};

}  // namespace vmreport
