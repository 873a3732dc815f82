#pragma once

#include <optional>

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// The two lists of the animals that are recorded one by one. Both leave out an animal that had left for
/// good before the period. Texts are those of the farm year, breeds those of the last day's year.
class clsTREinzeltiere : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// Of the control list: 2 by number, 3 by name, else by birth date.
  void Sort(std::int32_t order) { sort_ = order; }
  /// Of the capture list: its blank lines, as a share of the animals.
  void ProzentLeere(std::int32_t percent) { blankPercent_ = percent; }

  /// The form to be filled in by hand: category by category, a row for each animal with its latest movement,
  /// then blank ones. None after an error.
  std::optional<Recordset> CloneRSEinzeltiereErfassungslisten() const;
  /// Writes each animal's movements and births of the period, side by side, into the scratch table "dummy".
  /// False after an error.
  bool CloneRSEinzeltiereKontrollisten() const;

  /// At least one more than the percentage, and so many that animals and blank lines fill blocks of seven.
  static std::int32_t BerechnenAnzahlLeere(std::int32_t animals, std::int32_t percent);

 private:
  class Heads;
  class ControlList;

  std::int32_t sort_ = 0;
  std::int32_t blankPercent_ = 0;
};

}  // namespace vmreport
