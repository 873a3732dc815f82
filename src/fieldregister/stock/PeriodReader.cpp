/*
 * Holds what period lists share: the condition for their time frame and their first day.
 */
#include "fieldregister/stock/PeriodReader.h"

#include <cmath>

#include "platform/Dates.h"
#include "refdata/Conditions.h"

namespace vmreport {

std::string inTimeFrame(Byte frame) {
  if (frame == Zeitwahl::Betriebsjahr) return "parcel.Betriebsjahr = :year";
  if (frame == Zeitwahl::VonBis) return inPeriod("measure.MassnahmeDatum");
  throw Error(Error::InvalidArgument, "Neither a farm year nor a period was chosen");
}

void PeriodReader::BeginDatum(Date day) {
  // Without the time of day, 45000.75 becomes 45000, so that the whole first day counts.
  first_ = {std::floor(day.day)};
}

Farm PeriodReader::farmOnFirstDay() const {
  return inYear(farm(), yearOf(first_));
}

}  // namespace vmreport
