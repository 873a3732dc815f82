#pragma once

#include "refdata/PeriodReader.h"

namespace vmreport {

/// What was harvested in a period: a row for each harvest product of each crop, or of each crop on each
/// parcel, with quantity and value in all and per hectare harvested. A harvest is a detail that names a
/// harvest product of the catalogue, in a measure of any type.
class clsSGErnteuebersicht : public PeriodReader {
 public:
  using PeriodReader::PeriodReader;

  // 0 until CloneRS has computed them. Each area counts once; only the list per parcel has the first.
  double GesamtParzellenFlaeche() const { return totals_.parcelArea; }
  double GesamtParzelleKulturFlaeche() const { return totals_.cropArea; }
  double GesamtWert() const { return totals_.value; }

  /// One of Gruppierung; any other number gives no rows.
  void ListenTyp(std::int32_t grouping) { grouping_ = grouping; }

  /// Computes the rows and the totals anew.
  Recordset CloneRS();

 private:
  struct Totals {
    double parcelArea = 0, cropArea = 0, value = 0;
  };
  Totals BerechnenKulturen(Recordset& result) const;
  Totals BerechnenParzellen(Recordset& result) const;

  std::int32_t grouping_ = 0;
  Totals totals_;
};

}  // namespace vmreport
