#pragma once

#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The mineral fertilisers that the plan of a year and variant spreads: a row for each product, with its
/// quantity, contents and value. The totals are 0 until a computation has run to its end.
class clsDPHandelsduenger : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Computes the rows and the totals anew.
  void Berechnen();
  Recordset CloneRS();

  double DuengerGesamtwert() const { return totals_.value; }
  // Kilograms per hectare of fertilisable land; 0 without any.
  double GesamtN_ha() const { return perHectare().N; }
  double GesamtP2O5_ha() const { return perHectare().P2O5; }
  double GesamtK2O_ha() const { return perHectare().K2O; }
  double GesamtMg_ha() const { return perHectare().Mg; }
  // Kilograms on the whole farm.
  double GesamtN() const { return totals_.nutrients.N; }
  double GesamtP2O5() const { return totals_.nutrients.P2O5; }
  double GesamtK2O() const { return totals_.nutrients.K2O; }
  double GesamtMg() const { return totals_.nutrients.Mg; }

 private:
  struct Totals {
    double value = 0, fertilisableArea = 0;
    Nutrients nutrients;
  };

  Totals list(Recordset& result) const;
  Nutrients perHectare() const { return totals_.nutrients.per(totals_.fertilisableArea); }

  Recordset result_;
  Totals totals_;
};

}  // namespace vmreport
