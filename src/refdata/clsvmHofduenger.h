#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The farm's own manure of a year and plan variant: the contents of one manure, or the list of all. Manure
/// that lies in a storage object is left out, since it counts with that object.
class clsvmHofduenger : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Reads one manure. Without such a manure every value is 0.
  void ObjektID(const std::string& id);

  double NgesGehalt() const { return manure_.nges; }
  double NtotGehalt() const { return manure_.ntot; }
  double NverfGehalt() const { return manure_.nverf; }
  double P2O5Gehalt() const { return manure_.p2o5; }
  double K2OGehalt() const { return manure_.k2o; }
  double MgGehalt() const { return manure_.mg; }
  double Menge() const { return manure_.quantity; }
  double Prozent_Ackerbau() const { return manure_.availableArable; }   ///< a fraction: 0.6 of the nitrogen
  double Prozent_Futterbau() const { return manure_.availableForage; }  ///< likewise
  double Nachwirkung() const { return manure_.afterEffect; }
  Byte Typ() const { return toByte(manure_.type); }
  Byte Einheit() const { return toByte(manure_.unit); }

  /// All manure of the year and variant.
  Recordset CloneRS() const;

 private:
  struct Manure {
    explicit Manure(const Recordset& row);
    Manure() = default;
    double nges = 0, ntot = 0, nverf = 0, p2o5 = 0, k2o = 0, mg = 0, quantity = 0;
    double availableArable = 0, availableForage = 0, afterEffect = 0, type = 0, unit = 0;
  };
  Manure manure_;
};

}  // namespace vmreport
