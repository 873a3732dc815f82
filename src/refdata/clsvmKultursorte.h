#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The name of a crop's variety, as it stands beside a crop on a parcel.
class clsvmKultursorte : public FarmReader {
 public:
  using FarmReader::FarmReader;

  void KulturNr(std::int32_t crop) { crop_ = crop; }
  void SortenNr(std::int32_t variety) { variety_ = variety; }
  /// A crop on a parcel, whose additional text the name then includes.
  void KulturID(const std::string& parcelCrop) { parcelCrop_ = parcelCrop; }

  /// "Agria, Saatgut": the variety and the additional text, or the one of them that there is.
  std::string Sortenbezeichnung() const;

 private:
  std::int32_t crop_ = 0, variety_ = 0;
  std::string parcelCrop_;
};

}  // namespace vmreport
