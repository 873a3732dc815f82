#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The dairy cows of a farm year: their number, yield and concentrate, and what these change in the roughage
/// that a cow eats (dt of dry matter) and in what she excretes (kg). What comes from the farm record is 0
/// until Berechnen() has run without error.
class clsSBMilchkuh : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void Berechnen();

  /// Not 0 means yes. From 2021 on these two ways of feeding no longer count.
  std::int32_t AdLibitum() const { return herd_.adLibitum; }
  std::int32_t FutterrübenKartoffelnEinsatz() const { return herd_.beetOrPotatoes; }
  /// What all cows get in the year, in dt.
  double Kraftfutter() const { return herd_.concentrate; }
  /// Kilograms per cow.
  double Jahresmilchleistung() const { return herd_.yield; }

  /// The places in the plan variant; needs no Berechnen().
  double AnzahlMilchkühe() const;
  double GetAnzahlMilchkühe() const { return AnzahlMilchkühe(); }

  double BerechnetesKraftfutterProKuhJahrInKg() const;
  /// Cows that stayed for a part of the year count too.
  double BerechnetesKraftfutterProKuhJahrInKgKorrigiert() const;
  /// Kilograms per cow as the rules of the year reckon them.
  double KraftfutterProKuh() const;
  double KraftfuttermengeBetriebProTonneMilch() const;
  double KraftfuttermengeStandardProTonneMilch() const { return herd_.yield * 0.025 - 80; }

  /// The standard intake of a cow with all corrections of the year.
  [[nodiscard]] double KorrigierterVerzehr(double standard) const;
  /// The same for her standard excretion of a nutrient.
  [[nodiscard]] double KorrigierterAnfall(double standard, std::int32_t nutrient) const;

  // Up to 2018 a yield away from the standard changes intake and excretion by a percentage.
  [[nodiscard]] double KorrekturVerzehr(double intake) const;
  [[nodiscard]] double KorrekturAnfall(double excretion) const;

  // From 2019 on it adds an amount, and so does concentrate away from the standard.
  [[nodiscard]] double KorrekturAnfallAb2019(double excretion, std::int32_t nutrient) const;
  double KorrekturAnhandKraftfutterverzehr() const;
  double KorrekturAnhandMilchleistung() const;

 private:
  struct Herd {
    bool computed = false;
    std::int32_t adLibitum = 0, beetOrPotatoes = 0;
    double concentrate = 0, yield = 0;
  };

  double parameter(std::int32_t element) const;
  /// Hundreds of kilograms above the standard yield.
  double yieldAboveStandard() const;
  double scaledByYield(double value, std::int32_t percentBelow, std::int32_t percentAbove) const;
  double concentratePerCow(double cows) const;
  double correctionByBand() const;

  Herd herd_;
};

}  // namespace vmreport
