#pragma once

#include <optional>

#include "animals/records/Movement.h"
#include "animals/records/TimeSpan.h"
#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The exits or the entries of a period, one row for each movement: with its live weight, its value and
/// how many of its category are present at the end. Texts are those of the last day's year.
class MovementList : public PeriodList {
 public:
  /// What tells the two lists apart.
  struct Direction {
    bool leaves;
    Codefamilie kinds;
    const char *kind, *kindCode, *heads, *date, *laterDate;  ///< names of result columns
  };
  const Direction& direction() const { return direction_; }

  /// Every row repeats it for the template.
  void PreisAngabe(std::int32_t option) { prices_ = option; }
  /// The animal whose exit or return is looked up.
  void TierID(std::string id) { animal_ = std::move(id); }

  Recordset CloneRSEinzeltiere() const;
  Recordset CloneRSTiergruppen() const;

 protected:
  MovementList(Farm farm, const Direction& direction) : PeriodList(std::move(farm)), direction_(direction) {}
  ~MovementList() = default;

  /// When the animal moved the other way after this movement, if it did within the period.
  virtual std::optional<Date> laterMovement(const std::string& animal, const Movement& movement) const = 0;

  const std::string& animal() const { return animal_; }
  /// From a moment to the end of the period.
  TimeSpan since(Date moment) const { return {moment, TimeSpan::upTo(lastDay()).to}; }

 private:
  class Writer;
  /// The journal's column that counts the heads of this direction is above 0.
  std::string moves() const;

  const Direction& direction_;
  std::int32_t prices_ = 0;
  std::string animal_;
};

}  // namespace vmreport
