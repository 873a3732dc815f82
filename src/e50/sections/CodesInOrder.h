#pragma once

#include <string>

#include "refdata/Conditions.h"

namespace vmreport {

/// To join: the Elementcode and the place (Reihenfolge) of each code that the family has in the farm year,
/// once and whatever languages name it.
inline std::string codesInOrder(Codefamilie family) {
  return "(SELECT Elementcode, MIN(Sequenznummer) AS Reihenfolge FROM vmEigenschaft WHERE Typ = " +
         literal(family) + " AND " + validInYear("vmEigenschaft") + " GROUP BY Elementcode)";
}

}  // namespace vmreport
