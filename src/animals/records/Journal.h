#pragma once

#include <optional>

#include "animals/records/Movement.h"
#include "animals/records/TimeSpan.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The journal of movements, and the pieces from which the lists make their statements about it. Errors are
/// left to the caller's trap.
class Journal : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The animal's latest movement in the span, by date and running number; none when it has none there.
  std::optional<Movement> latestOfAnimal(const std::string& animal, TimeSpan span = {}) const;
  /// The same among the entries and exits of categories that are recorded one by one.
  std::optional<Movement> latestChangeOfAnimal(const std::string& animal, TimeSpan span = {}) const;
  /// The movement that tells where the animal is: its latest one, or when that is only a weighing or a count,
  /// its latest entry or exit up to the end of the day. One without a date when there is none.
  Movement whereabouts(const std::string& animal, const Movement& latest, Date day) const;

  /// For each animal that is recorded one by one, in the order of their ids: its latest movement in these
  /// categories ("10,30") up to the end of the day. The rows are those of animalMovements().
  Recordset latestOfAnimals(std::string_view categories, Date day) const;
  /// The same for each group, by number. The rows are those of groupMovements().
  Recordset latestOfGroups(std::string_view categories, Date day) const;

  /// The "movement" of single animals in the :categories up to the end of day :to, with Movement::columns()
  /// and all columns of its "animal". More conditions and an order may follow.
  static std::string animalMovements();
  /// The same of groups, with TierGruppenText and Geschlecht of their "herd".
  static std::string groupMovements();

  /// To order by: of two "movement" on one date, that with the higher running number is the later.
  static std::string latestFirst() { return "movement.Datum DESC, movement.Laufnummer DESC"; }

  /// Animals leave by the movement and don't come back, as they do from the alp and from boarding.
  static std::string isFinalExit();

  /// The farm keeps a register of the category in this column.
  static std::string isRegistered(const std::string& category);
  /// The farm records the category in this column animal by animal, or in groups; without a line in its
  /// register neither.
  static std::string isRecordedSingly(const std::string& category);
  static std::string isRecordedInGroups(const std::string& category);

 private:
  std::optional<Movement> latest(const std::string& condition, const std::string& animal,
                                 TimeSpan span) const;
};

}  // namespace vmreport
