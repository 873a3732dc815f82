#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The parcels of a farm year and plan variant by name, with a row for each of their crops.
class clsDPParzellen : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Computes the rows and the total anew.
  Recordset CloneRS();
  /// The hectares of all listed crops.
  float DPGesamtKulturflaeche() const { return totalArea_; }

 private:
  void Berechnen(Recordset& result);

  float totalArea_ = 0;
};

}  // namespace vmreport
