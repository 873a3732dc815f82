#pragma once

#include "animals/movements/Segment.h"

namespace vmreport::movements {

/// Adds the segments of one animal or group to the result, numbered and under an identifier of their own.
/// Those before the period only carried weights and pots up to it, and are dropped.
class SegmentWriter {
 public:
  SegmentWriter(Segments& result, const Period& period) : result_(result), period_(period) {}

  void AddZwischenresultat(Segment segment);
  /// A birth counts for the category of the dam: the newborns enter it, and leave it at once for their own.
  void addPassage(Segment birth);

 private:
  Segments& result_;
  Period period_;
  std::string id_;
  std::int32_t written_ = 0;
};

/// A new identifier of 31 characters.
std::string GetGUID();

}  // namespace vmreport::movements
