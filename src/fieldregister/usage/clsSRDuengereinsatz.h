#pragma once

#include "fieldregister/usage/FertiliserLines.h"
#include "refdata/PeriodReader.h"

namespace vmreport {

/// The fertiliser use of a farm year or a period: a row for each fertiliser on each parcel crop and date.
/// Names and contents are those of the parcel's farm year.
class clsSRDuengereinsatz : public PeriodReader {
 public:
  explicit clsSRDuengereinsatz(Farm farm = {});

  /// One of Zeitwahl.
  void ZeitRahmen(Byte frame) { timeFrame_ = frame; }

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

  // All totals are 0 until Berechnen has come to its end.
  const FertiliserTotals& totals() const { return totals_; }

  double Hofduengermenge() const { return totals_.manure().quantity; }
  double Handelsduengermenge() const { return totals_.bought.quantity; }
  double NverfHofduenger() const { return totals_.manure().nutrients.N; }
  double P2O5Hofduenger() const { return totals_.manure().nutrients.P2O5; }
  double K2OHofduenger() const { return totals_.manure().nutrients.K2O; }
  double MgHofduenger() const { return totals_.manure().nutrients.Mg; }
  double NverfZugefuehrteDuenger() const { return totals_.bought.nutrients.N; }
  double P2O5ZugefuehrteDuenger() const { return totals_.bought.nutrients.P2O5; }
  double K2OZugefuehrteDuenger() const { return totals_.bought.nutrients.K2O; }
  double MgZugefuehrteDuenger() const { return totals_.bought.nutrients.Mg; }
  double NverfGesamt() const { return totals_.all().nutrients.N; }
  double P2O5Gesamt() const { return totals_.all().nutrients.P2O5; }
  double K2OGesamt() const { return totals_.all().nutrients.K2O; }
  double MgGesamt() const { return totals_.all().nutrients.Mg; }
  double HofduengerKosten() const { return totals_.manure().cost; }
  double ZugefuehrteDuengerKosten() const { return totals_.bought.cost; }
  double Gesamtkosten() const { return totals_.all().cost; }

  // This list is not set against the nutrient balance.
  double NverfSBDuengerZufuhr() const { return 0; }
  double P2O5SBDuengerZufuhr() const { return 0; }
  double K2OSBDuengerZufuhr() const { return 0; }
  double MgSBDuengerZufuhr() const { return 0; }
  double NverfRestbedarf() const { return 0; }
  double P2O5Restbedarf() const { return 0; }
  double K2ORestbedarf() const { return 0; }
  double MgRestbedarf() const { return 0; }

 private:
  Byte timeFrame_ = 0;
  Recordset result_;
  FertiliserTotals totals_;
};

}  // namespace vmreport
