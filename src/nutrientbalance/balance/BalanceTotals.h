#pragma once

#include "nutrientbalance/balance/BalanceSheet.h"

namespace vmreport {

/// What the sections of the balance carry to its end, in kilograms a year, and the sums that are drawn there.
struct BalanceTotals {
  double fertilisableArea = 0;
  double solidManurePercent = 0;  ///< of all Nges
  double openArablePercent = 0;   ///< of the area that has a requirement
  Nutrients livestock;            ///< N is Nges, after the deductions for yard, pasture and poor roughage
  Nutrients manure;               ///< N is Nges; taken in less given away
  Nutrients otherFertilisers, digestate;
  Nutrients crops;                ///< what they require
  double phosphateToMeadows = 0;  ///< may be spread in place of what unfertilised meadows give to the farm

  // Of the nitrogen in manure, less reaches the crop the more of the land lies open and the more of it is
  // solid.
  static constexpr double bestAvailability = 60;
  double lostOnOpenLand() const { return openArablePercent * 0.15; }
  double lostInSolidManure() const { return solidManurePercent * 0.12; }
  double availabilityPercent() const { return bestAvailability - lostOnOpenLand() - lostInSolidManure(); }
  float availability() const { return availabilityPercent() / 100; }
  /// The same nutrients with the available part of their Nges.
  Nutrients available(Nutrients fromAnimals) const {
    fromAnimals.N *= availability();
    return fromAnimals;
  }

  /// Never 0, since those who read it divide by it.
  Nutrients requirement() const {
    return crops.map([](double amount) { return amount == 0 ? 1 : amount; });
  }
  Nutrients percentOfRequirement(const Nutrients& amounts) const {
    return amounts.map([](double amount, double required) { return amount / required * 100; }, requirement());
  }
  /// Without fertilisable land the amounts stand as they are.
  double hectares() const { return fertilisableArea == 0 ? 1 : fertilisableArea; }
  Nutrients perHectare(const Nutrients& amounts) const { return amounts.per(hectares()); }

  /// The farm's own animals against its crops. Above 0 is a surplus.
  Nutrients interim() const { return available(livestock) - requirement(); }
  /// The same with all that the farm takes in and gives away.
  Nutrients total() const {
    return interim() + available(manure) + otherFertilisers + digestate -
           Nutrients{.P2O5 = phosphateToMeadows}.single();
  }
  /// What the farm may take in beside its own manure or, below 0, must give away.
  Nutrients allowed() const { return Nutrients{.P2O5 = phosphateToMeadows} - interim(); }
};

/// Adds the closing rows, 18 to 22, and leaves the totals of the last three in the property bag.
void closeBalance(BalanceSheet& sheet, const BalanceTotals& totals);

}  // namespace vmreport
