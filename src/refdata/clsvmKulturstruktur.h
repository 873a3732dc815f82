#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The group that a path through a structure ("1.2.3") passes at a position, counted from 1; 0 beyond its
/// end.
std::int16_t groupAt(const Value& path, int position);

/// The upper elements of the crop-rotation structure, each a part of the one before.
struct Flaechenart {
  enum : std::int32_t { Nutzflaeche = 1, Ackerflaeche = 2, OffeneAckerflaeche = 3 };
};

// What land a crop grows on, by its path through the crop-rotation structure.
inline bool isAgricultural(const Value& path) {
  return groupAt(path, 2) == Flaechenart::Nutzflaeche;
}
inline bool isArable(const Value& path) {
  return groupAt(path, 3) == Flaechenart::Ackerflaeche;
}
inline bool isOpenArable(const Value& path) {
  return groupAt(path, 4) == Flaechenart::OffeneAckerflaeche;
}

/// The crop structures: trees of codes, one a code family, in which each crop stands below one or more
/// elements.
class clsvmKulturstruktur : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// Whether the crop stands below that element of that structure.
  bool IstVorhanden(Codefamilie structure, std::int32_t element, std::int32_t crop) const;
  /// Meadows and the like, by the forage structure.
  bool isForageCrop(std::int32_t crop) const;
  /// Whether a main crop of the parcel stands below the element.
  bool IstParzelleDuengbar(Codefamilie structure, std::int32_t element, const std::string& parcel) const;
  /// Whether a path to the crop has that group at the position, counted from 1. Beyond its end a path has 0.
  bool IstVorhandenInPath(Codefamilie structure, std::int32_t crop, std::int16_t position,
                          std::int32_t group) const;

  // The crop's place in one structure, 0 where it has none.
  void KulturNr(std::int32_t crop) { crop_ = crop; }
  void KulturstrukturTyp(Codefamilie structure) { structure_ = structure; }
  std::int32_t ReihenfolgeNr() const;
  std::int32_t Elementcode() const;
  /// The first group below the root.
  std::int16_t ErstePathGruppe() const;

 private:
  std::int32_t crop_ = 0;
  Codefamilie structure_{};
};

/// The crops' places in the rotation structure of the farm year, to be joined as "place": KulturNr, Path,
/// Elementcode, Reihenfolge. One that the catalogue repeats for another range of years comes once.
std::string placesInRotation();

/// As isForageCrop(), for the KulturNr of a table in a statement, and a column or parameter with the year.
std::string growsForage(const std::string& table, const std::string& year);

}  // namespace vmreport
