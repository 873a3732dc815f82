#pragma once

#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

/// The manure that the farm takes in (positive) and gives away (negative) in a year and plan variant, one row
/// for each store or product. The totals are net kilograms, and 0 until Berechnen() has run without error.
class clsSBHofduenger : public FarmReader {
 public:
  explicit clsSBHofduenger(Farm farm = {});

  void Berechnen();

  /// The four nutrients of the balance; N is Nges.
  const Nutrients& Gehalt_JahrA3() const { return totals_.nutrients; }
  double NgesGehalt_JahrA3() const { return totals_.nutrients.N; }
  double P2O5Gehalt_JahrA3() const { return totals_.nutrients.P2O5; }
  double K2OGehalt_JahrA3() const { return totals_.nutrients.K2O; }
  double MgGehalt_JahrA3() const { return totals_.nutrients.Mg; }
  double NtotGehalt_Jahr() const { return totals_.Ntot; }
  /// The part of Nges that counts as solid manure.
  double NgesVollmistJahrV2() const { return totals_.NgesSolid; }
  double DGVEHofduengerZuWegfuhr() const;

  Recordset CloneRS() const { return result_.Clone(); }

 private:
  struct Totals {
    Nutrients nutrients;
    double Ntot = 0, NgesSolid = 0;
  };

  Totals totals_;
  Recordset result_;
};

}  // namespace vmreport
