#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

/// The names of products in the user's language.
class clsvmProduktBezeichnung : public ProductReader {
 public:
  using ProductReader::ProductReader;

  /// The product's name; its id when it has none in this language.
  std::string GetBezeichnung(const std::string& product) const;
};

}  // namespace vmreport
