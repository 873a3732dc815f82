/*
 * Finds the lowest element linked to a reference code in vmEigenschaftStruktur. The setters only
 * store keys, and each call of Elementcode queries with those held at that moment.
 */
#include "refdata/clsvmEigenschaftStrukt.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {
// An additional code below 1 switches its filter off, while 3 takes only links with ZusatzCode 3.
const std::string lowestLink =
    "SELECT MIN(Elementcode) FROM vmEigenschaftStruktur"
    " WHERE RecordType = :recordType AND Typ = :family AND Bezugselementcode = :referenceElement AND Bezugstyp = :referenceFamily"
    " AND (:additionalCode < 1 OR ZusatzCode = :additionalCode) AND " +
    validInYear("vmEigenschaftStruktur");
}

std::int32_t clsvmEigenschaftStrukt::Elementcode() const {
  // Every key but the additional code must be set, otherwise the answer is 0 without a query.
  if (recordType_.empty() || family_ <= Codefamilie::Keine || referenceElement_ < 1 ||
      referenceFamily_ <= Codefamilie::Keine)
    return 0;
  return lookup<std::int32_t>(lowestLink, {{"recordType", recordType_},
                                           {"family", family_},
                                           {"referenceElement", referenceElement_},
                                           {"referenceFamily", referenceFamily_},
                                           {"additionalCode", additionalCode_}});
}

}  // namespace vmreport
