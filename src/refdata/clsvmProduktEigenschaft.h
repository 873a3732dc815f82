#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

/// Properties of products, above all the contents of fertilisers. A property without a row is 0.
class clsvmProduktEigenschaft : public ProductReader {
 public:
  using ProductReader::ProductReader;

  /// The value of an element of a property family, such as the phosphate among the Produktgehalte.
  float Gehalt(Codefamilie family, std::int32_t element, const std::string& product) const;
  /// The nitrogen of a farm product that plants can use. The element names the property that holds the usable
  /// share in percent.
  float NverfGehalt(const std::string& ownProduct, std::int32_t shareElement) const;
};

}  // namespace vmreport
