#pragma once

#include "refdata/FarmReader.h"
#include "refdata/Nutrients.h"

namespace vmreport {

class clsSBTierGFVerzehr;

/// What the livestock excretes in a year, in kilograms: all of it together, and one unit of a category.
class clsSBNaehrstoffanfall : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Adds up the livestock table; the second form one that is computed already. Until then the totals are 0.
  void Berechnen();
  void Berechnen(const clsSBTierGFVerzehr& table);

  /// The four nutrients of the balance; N is Nges.
  const Nutrients& JahrA1() const { return totals_.nutrients; }
  double NtotJahrA1() const { return totals_.Ntot; }
  double NgesJahrA1() const { return totals_.nutrients.N; }
  double P2O5JahrA1() const { return totals_.nutrients.P2O5; }
  double K2OJahrA1() const { return totals_.nutrients.K2O; }
  double MgJahrA1() const { return totals_.nutrients.Mg; }
  double NtotLaufhofJahrA1() const { return totals_.NtotYard; }
  double NgesLaufhofJahrA1() const { return totals_.NgesYard; }
  double NtotWeideJahrA1() const { return totals_.NtotPasture; }
  double NgesWeideJahrA1() const { return totals_.NgesPasture; }
  double NgesVollmistJahrA1() const { return totals_.NgesSolid; }
  double DGVEnachNaehrstoffen() const;

  // One unit of a category; these need no Berechnen().

  /// The sum of the category's norms for the nutrient.
  double GetNaehrstoffanfallStandard(std::int32_t nutrient, std::int32_t category) const;
  /// Its first norm with the farm's corrections. A feed balance of the category is shared among the stock.
  double GetNaehrstoffanfall(std::int32_t nutrient, std::int32_t category, double stock);
  /// By how much the feed of pigs changes their norm; 1 for animals without such a correction. Throws when it
  /// takes a norm or a stock that is 0.
  double Futterfaktor(std::int32_t nutrient, std::int32_t category, double stock);

  /// The factor for the potassium in the roughage; 0 for animals that eat none.
  double KNaehrstoffKorrektur(std::int32_t category);
  /// Whether the last such factor, also one within GetNaehrstoffanfall(), was below 1.
  bool KNaehrstoffkorrigiert() const { return potassiumReduced_; }

 private:
  struct Totals {
    Nutrients nutrients;
    double Ntot = 0, NtotYard = 0, NgesYard = 0, NtotPasture = 0, NgesPasture = 0, NgesSolid = 0;
  };

  Totals totals_;
  bool potassiumReduced_ = false;
};

}  // namespace vmreport
