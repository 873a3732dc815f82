#pragma once

#include <string>

#include "animals/records/AnimalCodes.h"
#include "platform/Recordset.h"

namespace vmreport {

/// A line of the journal: animals come or go, or are counted or weighed. What the line leaves open is 0.
struct Movement {
  /// What of() reads, for a statement that calls the journal "movement".
  static std::string columns();
  static Movement of(const Recordset& row);

  Date date;
  std::int32_t runningNumber = 0;  ///< orders the movements of one day
  std::int32_t category = 0;
  std::int32_t group = 0;
  std::int32_t entries = 0, exits = 0, counted = 0;  ///< heads
  std::int32_t balance = 0;                          ///< of a group, afterwards
  std::int32_t kind = 0;  ///< an Eingangsart when animals come, else an Ausgangsart
  std::int32_t reason = 0;
  double weight = 0;
  double value = 0;
  bool archived = false;

  bool isEntry() const { return entries > 0; }
  bool isExit() const { return exits > 0; }
  /// A weighing or a count leaves the animals where they are.
  bool changesStock() const { return isEntry() || isExit(); }
  /// The animal is not expected back in this category and group.
  bool isClosingExit() const;
  /// The animal goes to, or is with, somebody who does not own it; or goes home from here.
  bool isBoarding() const;
};

}  // namespace vmreport
