#pragma once

#include <string>

#include "refdata/Conditions.h"

namespace vmreport {

/// To join: the Elementcode and the place (Reihenfolge) of each code that the family has in the farm year,
/// once and whatever languages name it. The place is that of the user's language, where that has one.
inline std::string codesInOrder(Codefamilie family) {
  return "(SELECT Elementcode, Nz(MIN(IIf(Sprache = :language, Sequenznummer, NULL)), MIN(Sequenznummer))"
         " AS Reihenfolge FROM vmEigenschaft WHERE Typ = " +
         literal(family) + " AND " + validInYear("vmEigenschaft") + " GROUP BY Elementcode)";
}

}  // namespace vmreport
