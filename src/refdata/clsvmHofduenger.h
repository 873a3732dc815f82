#pragma once

#include "refdata/FarmReader.h"
#include "refdata/NutrientColumns.h"

namespace vmreport {

/// What a record of the farm's manure stands for.
struct Hofduengerart {
  enum : std::int32_t {
    Guelle = 1,  ///< of one of the farm's objects, as Mist
    Mist = 2,
    Produkt = 3,             ///< taken in as one of the farm's own products
    Vergaerungsprodukt = 4,  ///< a product of the catalogue
  };
};

/// The farm's own manure of a year and plan variant: the contents of one manure, or the list of all. Manure
/// that lies in a storage object is left out, since it counts with that object.
class clsvmHofduenger : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Reads one manure. Without such a manure every value is 0.
  void ObjektID(const std::string& id);

  double NgesGehalt() const { return manure_.number("NgesGehalt"); }
  double NtotGehalt() const { return manure_.number("NtotGehalt"); }
  double NverfGehalt() const { return manure_.number("NverfGehalt"); }
  double P2O5Gehalt() const { return manure_.number("P2O5Gehalt"); }
  double K2OGehalt() const { return manure_.number("K2OGehalt"); }
  double MgGehalt() const { return manure_.number("MgGehalt"); }
  /// The last four together.
  Nutrients contents() const { return availableContents.read(manure_); }
  double Menge() const { return manure_.number("Menge"); }
  double Prozent_Ackerbau() const { return manure_.number("ProzentAckerbau"); }    ///< a fraction: 0.6
  double Prozent_Futterbau() const { return manure_.number("ProzentFutterbau"); }  ///< likewise
  double Nachwirkung() const { return manure_.number("Nachwirkung"); }             ///< in percent
  Byte Typ() const { return code("Typ"); }
  Byte Einheit() const { return code("Einheit"); }

  /// All manure of the year and variant.
  Recordset CloneRS() const;

 private:
  Byte code(const std::string& column) const {
    return inColumn("vmHofduenger." + column, [&] { return toByte(manure_.number(column)); });
  }

  Record manure_;
};

}  // namespace vmreport
