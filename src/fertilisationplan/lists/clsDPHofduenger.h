#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's manure in a year and plan variant: how much there is of each, how much the plan spreads, and
/// how much of its nitrogen reaches the crops. The nitrogen is summed up from row to row, so that the last
/// one holds the totals.
class clsDPHofduenger : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Computes the rows anew.
  void Berechnen();
  Recordset CloneRS();

 private:
  void list(Recordset& result) const;
  void writeUse(Recordset& result, const Recordset& manure) const;
  Record Verwendung(const Recordset& manure) const;

  Recordset result_;
};

}  // namespace vmreport
