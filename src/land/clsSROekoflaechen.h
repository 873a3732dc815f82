#pragma once

#include <algorithm>

#include "refdata/FarmReader.h"

namespace vmreport {

/// The biodiversity areas that a farm records on its parcels in a year and
/// plan variant. Some are trees, which stand for 0.01 ha each. Areas are
/// hectares; every figure is 0 until its computation has run without error.
class clsSROekoflaechen : public FarmReader {
 public:
  explicit clsSROekoflaechen(Farm farm = {});

  /// Lists the areas and counts the trees of a parcel crop,
  /// of a parcel (no second key) or of the farm (none).
  void Berechnen(const std::string& ParzellenID, const std::string& GEParzelleKulturID);

  double Hochstammbaeume() const { return trees_.highStem; }
  double Einzelbaeume() const { return trees_.single; }
  double OekoflaecheHochstammbaeume() const { return trees_.highStem * hectaresOfTree; }
  double OekoflaecheEinzelbaeume() const { return trees_.single * hectaresOfTree; }

  /// Lists the areas of the farm, trees last, and sets them against what the agricultural area requires.
  void BerechnenOekoAusgleich();

  double FlaecheohneBaeume() const { return balance_.withoutTrees; }
  double FlaechenurBaeume() const { return balance_.trees; }

  double FeldinklGruenlandFlaechen() const { return balance_.agricultural - balance_.specialCrops; }
  double VerlangteFeldinklGruenlandFlaechen() const { return FeldinklGruenlandFlaechen() * 0.07; }
  double VerlangteSKFlaechen() const { return balance_.specialCrops * 0.035; }
  double VerlangteOekoflaeche() const { return VerlangteFeldinklGruenlandFlaechen() + VerlangteSKFlaechen(); }
  double VerlangteAnteilOekoflaeche() const { return percentOfFarm(VerlangteOekoflaeche()); }

  /// Trees meet half of the requirement at most.
  double AnrechenbareBaumflaeche() const { return std::min(balance_.trees, VerlangteOekoflaeche() / 2); }
  double AnrechenbareOekoflaeche() const { return balance_.withoutTrees + AnrechenbareBaumflaeche(); }
  double AnrechenbareAnteilOekoflaeche() const { return percentOfFarm(AnrechenbareOekoflaeche()); }

  /// The list of the last computation.
  Recordset CloneRS() const { return result_.Clone(); }

 private:
  static constexpr double hectaresOfTree = 0.01;

  struct Trees {
    double highStem = 0, single = 0;
  };
  struct Balance {
    double agricultural = 0, specialCrops = 0, withoutTrees = 0, trees = 0;
  };

  Recordset records(const std::string& parcel, const std::string& crop) const;
  /// Rounded, so that areas that just meet the requirement have the same share as it.
  double percentOfFarm(double area) const {
    return balance_.agricultural == 0 ? 0 : roundHalfEven(area / balance_.agricultural * 100, 4);
  }

  Trees trees_;
  Balance balance_;
  Recordset result_;
};

}  // namespace vmreport
