#pragma once

#include <string>

#include "animals/movements/Herd.h"
#include "animals/movements/Segment.h"
#include "platform/forms/User.h"

namespace vmreport::movements {

/// What the calculation tells the farmer: in French, or else in German. What leaves animals out of the result
/// is also the last error; a warning is not.
class Messages {
 public:
  explicit Messages(std::int16_t language) : isFrench_(language == Francaise) {}

  void runFailed(const std::string& reason) const;
  void unitFailed(const std::string& reason) const;
  void movementsWithoutAnimal(const Herd::Strays& strays, bool areRecordedByAnimal) const;

  void warnOfCategory(std::int32_t category) const;
  void warnOfSubcategory(const typZwischenresultat& segment, const std::string& categoryName,
                         bool isBeforeBirth, const std::string& filter) const;
  void warnOfGain(const typZwischenresultat& segment) const;

 private:
  std::string say(const char* german, const char* french) const { return isFrench_ ? french : german; }
  void fail(const std::string& text, Message::Icon icon) const;

  bool isFrench_;
};

}  // namespace vmreport::movements
