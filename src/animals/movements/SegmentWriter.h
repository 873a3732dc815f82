#pragma once

#include "animals/movements/Segment.h"

namespace vmreport::movements {

/// Adds the segments of one animal or group to the result, numbered and under an identifier of their own.
/// Those before the period only carried weights and pots up to it, and are dropped.
class SegmentWriter {
 public:
  SegmentWriter(Segments& result, const Period& period) : result_(result), period_(period) {}

  void AddZwischenresultat(Segment segment);
  /// The part of the segment that falls to so many of its heads, on their pot.
  void addShare(Segment segment, Pot pot, std::int32_t heads);
  /// A birth counts for the category of the dam: the newborns enter it, and leave it at once for their own.
  void addPassage(Segment birth);

  /// Marks the pot as settled in the segments written so far that the test accepts.
  template <class Test>
  void settle(Pot pot, Test isSettled) {
    std::erase_if(unsettled_[pot], [&](std::size_t index) {
      Segment& segment = result_[index];
      return segment.isSettled[pot] = isSettled(segment);
    });
  }

 private:
  Segments& result_;
  Period period_;
  std::string id_;
  std::int32_t written_ = 0;
  PerPot<std::vector<std::size_t>> unsettled_;
};

/// A new identifier of 31 characters.
std::string GetGUID();

}  // namespace vmreport::movements
