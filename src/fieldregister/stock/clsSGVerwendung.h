#pragma once

#include <array>
#include <vector>

#include "refdata/PeriodReader.h"

namespace vmreport {

/// The seed, fertiliser and plant protection used on each crop or parcel. The three kinds stand side by side:
/// line n of a crop shows its n-th product of each.
class clsSGVerwendung : public PeriodReader {
 public:
  using PeriodReader::PeriodReader;

  // 0 until CloneRS has computed them.
  double GesamtFlaeche() const { return area_; }
  double SaatgutWertTotal() const { return totals_[0]; }
  double DuengemittelWertTotal() const { return totals_[1]; }
  double PflanzenschutzWertTotal() const { return totals_[2]; }

  /// One of Gruppierung.
  void ListenTyp(std::int32_t grouping) { grouping_ = grouping; }
  void GewaehltesBetriebsjahr(std::int32_t year) { Betriebsjahr(toInteger(year)); }
  /// One of Zeitwahl. Names are those of the farm year, or of the year in which the period begins.
  void ZeitRahmen(Byte frame) { timeFrame_ = frame; }

  /// Computes the rows and the totals anew.
  Recordset CloneRS();

 private:
  struct Group;
  void Berechnen(Recordset& result);
  std::vector<Group> readGroups() const;
  void describe(std::vector<Group>& groups) const;
  Farm farmWithNames() const;
  /// Writes the result; the scratch table is left to the fill.
  void WriteDataToDummyReportData(const std::vector<Group>& groups, Recordset& result) const;

  std::int32_t grouping_ = 0;
  Byte timeFrame_ = 0;
  double area_ = 0;
  std::array<double, 3> totals_ = {};
};

}  // namespace vmreport
