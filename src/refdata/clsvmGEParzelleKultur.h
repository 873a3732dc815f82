#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The crops on the parcels: single figures of one, and sums of their areas in hectares.
class clsvmGEParzelleKultur : public FarmReader {
 public:
  using FarmReader::FarmReader;

  std::int32_t KulturNr(const std::string& parcelCrop) const;
  std::string Kulturbezeichnung(const std::string& parcelCrop) const;
  /// The kind of crop: one of KulturTyp.
  std::int32_t KulturTyp(const std::string& parcelCrop) const;
  std::int32_t NutzungenSchnitt(const std::string& parcelCrop) const;
  std::int32_t NutzungenWeideStallhaltung(const std::string& parcelCrop) const;
  std::int32_t NutzungenWeideOhneStallhaltung(const std::string& parcelCrop) const;
  bool ErnterueckstaendeEingearbeitet(const std::string& parcelCrop) const;

  double KulturFlaecheProKulturID(const std::string& parcelCrop) const;
  /// All areas of a crop in the farm year, over all plan variants. The number comes as text.
  double KulturFlaecheProKulturNr(const std::string& crop) const;
  /// The part of a parcel that may be fertilised.
  double KulturFlaecheProParzelle(const std::string& parcel) const;
  /// The area of the parcel's first grassland or similar crop of that kind.
  double KulturFlaecheProKulturTyp(const std::string& parcel, std::int32_t kind) const;
  /// The area of all such crops of the parcel that may be fertilised.
  double fertilisableGrassland(const std::string& parcel, std::int32_t kind) const;
  double KulturFlaecheProParzelleKulturProKulturNr(const std::string& parcel, std::int32_t crop) const;
};

}  // namespace vmreport
