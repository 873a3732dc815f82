#pragma once

#include "fieldregister/usage/FertiliserLines.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The fertilisers of a farm year, a row for each, set against what the crops need by the nutrient balance.
/// That balance is computed anew and leaves its totals in the property bag.
class clsSRDuengeMassnahmen : public FarmReader {
 public:
  explicit clsSRDuengeMassnahmen(Farm farm = {});

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

  // All totals are 0 until Berechnen has come to its end.
  const FertiliserTotals& totals() const { return totals_; }

  // In spite of their names these hold all manure, also that from elsewhere.
  double NverfBetriebseigeneHofduenger() const { return totals_.manure().nutrients.N; }
  double P2O5BetriebseigeneHofduenger() const { return totals_.manure().nutrients.P2O5; }
  double K2OBetriebseigeneHofduenger() const { return totals_.manure().nutrients.K2O; }
  double MgBetriebseigeneHofduenger() const { return totals_.manure().nutrients.Mg; }
  double BetriebseigeneHofduengerKosten() const { return totals_.manure().cost; }

  double NverfBetriebsfremdeHofduenger() const { return totals_.foreignManure.nutrients.N; }
  double P2O5BetriebsfremdeHofduenger() const { return totals_.foreignManure.nutrients.P2O5; }
  double K2OBetriebsfremdeHofduenger() const { return totals_.foreignManure.nutrients.K2O; }
  double MgBetriebsfremdeHofduenger() const { return totals_.foreignManure.nutrients.Mg; }
  double BetriebsfremdeHofduengerKosten() const { return totals_.foreignManure.cost; }
  double NverfZugefuehrteDuenger() const { return totals_.bought.nutrients.N; }
  double P2O5ZugefuehrteDuenger() const { return totals_.bought.nutrients.P2O5; }
  double K2OZugefuehrteDuenger() const { return totals_.bought.nutrients.K2O; }
  double MgZugefuehrteDuenger() const { return totals_.bought.nutrients.Mg; }
  double ZugefuehrteDuengerKosten() const { return totals_.bought.cost; }
  double Gesamtkosten() const { return totals_.all().cost; }

  // What the crops need, and what is left of it after all fertilisers.
  double NverfSBDuengerZufuhr() const { return need_.N; }
  double P2O5SBDuengerZufuhr() const { return need_.P2O5; }
  double K2OSBDuengerZufuhr() const { return need_.K2O; }
  double MgSBDuengerZufuhr() const { return need_.Mg; }
  double NverfRestbedarf() const { return rest().N; }
  double P2O5Restbedarf() const { return rest().P2O5; }
  double K2ORestbedarf() const { return rest().K2O; }
  double MgRestbedarf() const { return rest().Mg; }

 private:
  Nutrients rest() const { return need_ - totals_.all().nutrients; }

  Recordset result_;
  FertiliserTotals totals_;
  Nutrients need_;
};

}  // namespace vmreport
