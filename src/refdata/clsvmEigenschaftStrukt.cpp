#include "refdata/clsvmEigenschaftStrukt.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
const std::string lowestLink =
    "SELECT MIN(Elementcode) FROM vmEigenschaftStruktur"
    " WHERE RecordType = ? AND Typ = ? AND Bezugselementcode = ? AND Bezugstyp = ?"
    " AND (? < 1 OR ZusatzCode = ?) AND " +
    validInYear("vmEigenschaftStruktur");
}

std::int32_t clsvmEigenschaftStrukt::Elementcode() const {
  if (recordType_.empty() || family_ < 1 || referenceElement_ < 1 || referenceFamily_ < 1) return 0;
  return lookup<std::int32_t>(lowestLink, {recordType_, family_, referenceElement_, referenceFamily_,
                                           additionalCode_, additionalCode_, year()});
}

}  // namespace vmreport
