/*
 * Turns the chosen time frame into an SQL condition; the statement's caller supplies the year or
 * period it names.
 */
#include "fieldregister/stock/Zeitwahl.h"

#include "refdata/Conditions.h"

namespace vmreport {

std::string inTimeFrame(Byte frame) {
  if (frame == Zeitwahl::Betriebsjahr) return "parcel.Betriebsjahr = :year";
  if (frame == Zeitwahl::VonBis) return inPeriod("measure.MassnahmeDatum");
  throw Error(Error::InvalidArgument, "Neither a farm year nor a period was chosen");
}

}  // namespace vmreport
