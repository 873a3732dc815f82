#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

struct AnimalStock;
class clsSBMilchkuh;

/// What the animals eat in a farm year and plan variant, at home and on summer pasture: a row for each line
/// of their AnimalStock, and totals in decitonnes of dry matter. Every total is 0 until Berechnen() has run
/// without error.
class clsGMFTierGFKFVerzehr : public FarmReader {
 public:
  explicit clsGMFTierGFKFVerzehr(Farm farm = {});

  /// The share of dry matter in concentrate.
  static constexpr double dryShareOfConcentrate = 0.88;

  void Berechnen();
  Recordset CloneRS() const { return result_.Clone(); }

  double TSGrundfutterverzehrAlleTiereJahr() const {
    return totals_.ofRoughageEaters + totals_.ofOtherAnimals;
  }
  double TSGrundfutterverzehrRauhfutterverzehrerJahr() const { return totals_.ofRoughageEaters; }
  double TSGrundfutterverzehrUebrigeTiereJahr() const { return totals_.ofOtherAnimals; }
  /// This one is fresh matter.
  double TSKraftfutterverzehrBerechtigteTiereJahr() const { return totals_.concentrate; }
  double TSGesamtVerzehrRauhfutterverzehrerJahr() const {
    return dryShareOfConcentrate * totals_.concentrate + totals_.ofRoughageEaters;
  }
  std::int32_t SoemmerungstageRindvieh() const { return totals_.summeredDaysOfCattle; }
  double TSSoemmerungGrundfutterVerzehrTotal() const { return totals_.summerRoughage; }
  double TSSoemmerungKraftfutterVerzehrTotal() const {
    return dryShareOfConcentrate * totals_.summerConcentrate;
  }
  double TSGrundfutterverzehrWiesenWeideSchweinezucht() const { return totals_.meadowForage; }

  /// The yearly roughage of one unit of a category, as the nutrient balance has it; 0 after an error. Needs
  /// no Berechnen().
  double GrundfutterVerzehrproKategorie(std::int32_t category) const;

 private:
  struct Totals {
    double ofRoughageEaters = 0, ofOtherAnimals = 0, concentrate = 0;
    double summerRoughage = 0, summerConcentrate = 0, meadowForage = 0;
    std::int32_t summeredDaysOfCattle = 0;
  };

  // Each fills some columns of the new row, and adds to the totals.
  void setRoughage(const AnimalStock& stock, const Record& norms, Totals& totals);
  void setConcentrate(const AnimalStock& stock, const clsSBMilchkuh& cows, Totals& totals);
  void setSummering(const AnimalStock& stock, const Record& norms, const clsSBMilchkuh& cows, Totals& totals);
  /// A message by its text key, or none, with the column that tells the template to show it.
  void setWarning(const std::string& subject, const char* textKey);

  Totals totals_;
  Recordset result_;
};

}  // namespace vmreport
