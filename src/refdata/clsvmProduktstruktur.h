#pragma once

#include "refdata/FarmReader.h"

namespace vmreport {

/// The product structures: trees of codes, one a code family, in which products stand.
class clsvmProduktstruktur : public FarmReader {
 public:
  using FarmReader::FarmReader;

  /// The kind of plant protection product, by product number; 0 for any other product.
  std::int32_t Spritzmitteltyp(std::int32_t product) const;
  /// Whether the product stands below that element of that structure.
  bool IstVorhanden(Codefamilie structure, std::int32_t element, std::int32_t product) const;
  /// Whether a path to the farm's product has that element at the position, counted from 1. Beyond its end a
  /// path has 0.
  bool IstVorhandenInPath(Codefamilie structure, const std::string& ownProduct, std::int16_t position,
                          std::int32_t element) const;
};

}  // namespace vmreport
