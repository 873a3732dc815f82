#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// Catch crops and second crops stand on land that a main crop counts already. The lists mark them with "*".
inline bool isCountedElsewhere(std::int32_t kindOfCrop) {
  return kindOfCrop == KulturTyp::Zwischenkultur || kindOfCrop == KulturTyp::Zweitkultur;
}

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
