#pragma once

#include <vector>

#include "animals/movements/Rules.h"
#include "animals/movements/Segment.h"
#include "animals/movements/Sum.h"

namespace vmreport::movements {

/// What the segments of one sub-category add up to. Weights are live weights in kg.
struct BalanceRow {
  std::int32_t group = 0, category = 0;
  Subcategory subcategory;

  // On the farm. The own stock holds the animals that are away, too.
  Sum opening, openingWeight, ownOpening;
  Sum closing, closingWeight, ownClosing;
  Sum onCensusDay;

  Sum entries, exits;
  Sum born, bornWeight, acquired, acquiredWeight;
  Sum lost, lostWeight, disposed, disposedWeight;
  Sum boarders;                      ///< other owners' animals that were there or came
  Sum ownSentAway, foreignSentAway;  ///< heads that were away for a time

  Sum animalDays, gain;  ///< on the farm
  Sum ownDays, ownGain;  ///< wherever they were
  Sum foreignDays;
  Sum daysAway, ownDaysAway, foreignDaysAway;
};

/// A row for each category and sub-category, in this order; with `byGroup`, such rows for each group.
std::vector<BalanceRow> herdBalance(const Segments& segments, const Period& period, int year, bool byGroup);

/// The exits of a group are classed by their own weight, so one sub-category can lose animals that were
/// counted in another. A negative stock is covered from the older sub-categories, then from the younger ones,
/// the nearest first. A stock that comes out even is empty. So it is with boarders and animals sent away.
void AusgleichenNegativeBestaende(std::vector<BalanceRow>& rows, const Rules& rules, int year);

}  // namespace vmreport::movements
