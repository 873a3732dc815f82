#pragma once

#include "refdata/Nutrients.h"
#include "refdata/ProductReader.h"

namespace vmreport {

/// Properties of products, above all the contents of fertilisers. A property without a row is 0.
class clsvmProduktEigenschaft : public ProductReader {
 public:
  using ProductReader::ProductReader;

  /// Elements of the Produktgehalte.
  enum Content : std::int32_t {
    Nitrogen = 1,
    Phosphate = 2,
    Potash = 3,
    Magnesium = 4,
    UsableNitrogen = 16,
    UsableOnArable = 20,  ///< percent of the nitrogen
    UsableOnForage = 21,
  };

  /// The value of an element of a property family, such as the phosphate among the Produktgehalte.
  float Gehalt(Codefamilie family, std::int32_t element, const std::string& product) const;
  /// The four nutrients of a family of contents. Which of its elements is the usable nitrogen depends on the
  /// family.
  Nutrients contents(const std::string& product, Codefamilie family = Codefamilie::Produktgehalte,
                     std::int32_t nitrogen = UsableNitrogen) const;
  /// The nitrogen of a farm product that plants can use. The element names the property that holds the usable
  /// share in percent.
  float NverfGehalt(const std::string& ownProduct, std::int32_t shareElement) const;
};

}  // namespace vmreport
