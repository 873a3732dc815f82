#pragma once

#include <string>

#include "platform/Value.h"

namespace vmreport {

/// How a list chooses its measures.
struct Zeitwahl {
  enum : Byte {
    Betriebsjahr = 1,  ///< those on the parcels of a farm year, whatever their date
    VonBis = 2,        ///< those dated in a period, whatever their parcel's year
  };
};

/// The condition of a Zeitwahl, for a "measure" on a "parcel". Any other number throws.
std::string inTimeFrame(Byte frame);

}  // namespace vmreport
