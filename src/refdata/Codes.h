#pragma once

#include <cstdint>

namespace vmreport {

/// Code families that more than one class reads. A crop structure goes by the number of its family.
enum Codefamilie : std::int32_t {
  Oekoflaechentypen = 425,
  Fruchtfolge = 435,  ///< groups of the crop rotation
  Anbauformen = 445,  ///< how maize is grown; for catch crops, when they were sown
  Erntetermine = 446,
  Aussaattechniken = 447,
};

/// Biodiversity areas that are counted in trees.
enum Oekoflaechentyp : std::int32_t {
  Hochstammbaum = 10,
  Einzelbaum = 11,
};

/// Elements of the crop-rotation structure.
enum Fruchtfolgegruppe : std::int32_t {
  Spezialkulturen = 23,
  DuengbareFlaeche = 24,
};

}  // namespace vmreport
