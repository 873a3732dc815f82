#pragma once

#include "frame/Rounding.h"
#include "refdata/FarmReader.h"

namespace vmreport {

/// The revenues, costs and contribution margins per hectare of each parcel or crop that has measures with
/// details in a farm year, in the actual variant. An amount of which the journal has no line stays empty; per
/// hectare of no area it is 0.
class clsSRKostenErtraege : public FarmReader {
 public:
  enum Form : Byte { ByParcel = 1, ByCrop = 2 };

  using FarmReader::FarmReader;

  /// With any other value than a Form the computation fails.
  void FormType(Byte form) { form_ = form; }

  /// Computes the rows and the totals anew.
  Recordset CloneRS();

  // The totals of all rows, each to the nearest 0.05.
  double GesamtFlaeche() const { return toFiveCentimes(total_.area); }
  double GesamtErtraege() const { return toFiveCentimes(total_.revenue); }
  double GesamtDK() const { return toFiveCentimes(total_.directCosts); }
  double GesamtVergleichbarerDB() const { return toFiveCentimes(total_.margin()); }
  double GesamtMaschinenkosten() const { return toFiveCentimes(total_.machines); }
  double GesamtArbeitskosten() const { return toFiveCentimes(total_.labour); }
  double GesamtDB2() const { return toFiveCentimes(marginAfterWork_); }
  double GesamtErtraegeHa() const { return totalPerHectare(total_.revenue); }
  double GesamtDKHa() const { return totalPerHectare(total_.directCosts); }
  double GesamtVergleichbarerDBHa() const { return totalPerHectare(total_.margin()); }
  double GesamtMaschinenkostenHa() const { return totalPerHectare(total_.machines); }
  double GesamtArbeitskostenHa() const { return totalPerHectare(total_.labour); }
  double GesamtDB2Ha() const { return totalPerHectare(marginAfterWork_); }

 private:
  struct Account {
    double area = 0, revenue = 0, directCosts = 0, machines = 0, labour = 0;

    double margin() const { return revenue - directCosts; }
    double marginAfterWork() const { return margin() - machines - labour; }
    double perHectare(double francs) const { return toFiveCentimes(divideOrZero(francs, area)); }
  };

  void Berechnen(Recordset& result);
  void addRow(Recordset& result, const Recordset& sums);
  double totalPerHectare(double francs) const { return total_.area > 0 ? total_.perHectare(francs) : 0; }

  Byte form_ = 0;
  Account total_;
  double marginAfterWork_ = 0;  // adds up the margins, machine costs and labour costs as each was rounded
};

}  // namespace vmreport
