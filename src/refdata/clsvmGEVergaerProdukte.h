#pragma once

#include "refdata/FarmReader.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

/// Digestion products that the farm took in or gave away in a year and plan variant: the contents of one
/// product, or the list of all deliveries.
class clsvmGEVergaerProdukte : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Reads one product. Without a delivery of it every value is 0.
  void ProduktID(const std::string& id);

  double NgesGehalt() const { return product_.number("NgesGehalt"); }
  double NverfGehalt() const { return product_.number("NverfGehalt"); }
  double P2O5Gehalt() const { return product_.number("P2O5Gehalt"); }
  double K2OGehalt() const { return product_.number("K2OGehalt"); }
  double MgGehalt() const { return product_.number("MgGehalt"); }
  /// The last four together.
  Nutrients contents() const { return availableContents.read(product_); }
  Byte Einheit() const {
    return inColumn("vmGEZuWegfuhrVergaerungsprodukte.Mengeneinheit",
                    [&] { return toByte(product_.number("Einheit")); });
  }

  /// All deliveries of the year and variant.
  Recordset CloneRS() const;

 private:
  Record product_;
};

}  // namespace vmreport
