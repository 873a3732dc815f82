#pragma once

#include <set>
#include <string>
#include <utility>

#include "animals/movements/Messages.h"
#include "animals/movements/Rules.h"
#include "animals/movements/Segment.h"

namespace vmreport::movements {

/// Finds the sub-category that animals are in when a segment begins, and the day on which they may leave it.
/// When no rule fits, it warns the farmer, once for a group or a category without rules, and leaves the
/// segment in sub-category 0.
class Classifier {
 public:
  /// With `explains`, a warning lists every filter that was tried.
  Classifier(const Farm& farm, const Period& period, bool explains)
      : codes_(farm), rules_(farm), messages_(farm.language), period_(period), explains_(explains) {}

  const CodeBook& codes() const { return codes_; }
  /// The carcass yield of a category whose animals are not classed yet: that of its first class.
  double yieldOf(std::int32_t category, int year);
  /// That of the sub-category in which the animals are when the segment begins. It stays what it was when no
  /// rule fits, or the sub-category has none.
  double yieldOfClass(const typZwischenresultat& segment);

  /// Sets the segment's sub-category. Returns the next day on which the animals must be classified again;
  /// nothing when there is none until the period ends.
  OptionalDate BestimmenUnterkategorie(typZwischenresultat& segment);

 private:
  void BerechnenTageszuwachs(typZwischenresultat& segment, double standardGain);
  OptionalDate nextChange(const typZwischenresultat& segment, const Rule& rule, OptionalDate weaning) const;

  CodeBook codes_;
  Rules rules_;
  Messages messages_;
  Period period_;
  bool explains_;
  std::pair<std::string, std::int32_t> warnedOfGain_;           // the last such animal, or group
  std::set<std::int32_t> warnedOfGroups_, warnedOfCategories_;  // that fit no rule, or have none
};

}  // namespace vmreport::movements
