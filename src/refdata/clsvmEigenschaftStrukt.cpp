#include "refdata/clsvmEigenschaftStrukt.h"

namespace vmreport {

std::int32_t clsvmEigenschaftStrukt::Elementcode() const {
  if (recordType_.empty() || family_ < 1 || referenceElement_ < 1 || referenceFamily_ < 1) return 0;
  return lookup(
      "SELECT MIN(Elementcode) FROM vmEigenschaftStruktur"
      " WHERE RecordType = ? AND Typ = ? AND Bezugselementcode = ? AND Bezugstyp = ?"
      " AND ? BETWEEN GueltigAbJahr AND GueltigBisJahr AND (? < 1 OR ZusatzCode = ?)",
      {recordType_, family_, referenceElement_, referenceFamily_, year(), additionalCode_, additionalCode_},
      0);
}

}  // namespace vmreport
