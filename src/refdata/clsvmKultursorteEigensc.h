#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The property that marks a variety as a potato variety, and its value. The table stands in the database
/// that the farms share: hand that one to VelmoraDB.
class clsvmKultursorteEigensc : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void KulturNr(std::int32_t crop) { crop_ = crop; }
  void SortenNr(std::int32_t variety) { variety_ = variety; }

  bool KartoffelSorteExist() const;
  /// A whole number; "0" without the property.
  std::string Wert() const;

 private:
  std::int32_t crop_ = 0, variety_ = 0;
};

}  // namespace vmreport
