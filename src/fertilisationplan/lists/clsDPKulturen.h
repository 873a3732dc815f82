#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The parcel crops of a farm year and plan variant in the order of the catalogue. Each row repeats the
/// totals of its crop (the same number grown as the same kind of crop) and the areas of the farm.
class clsDPKulturen : public FarmReader {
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
