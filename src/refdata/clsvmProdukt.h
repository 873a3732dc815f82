#pragma once

#include "refdata/ProductReader.h"

namespace vmreport {

/// Master data of a product. A product without a row answers 0, False or an empty text.
class clsvmProdukt : public ProductReader {
 public:
  using ProductReader::ProductReader;

  // From the chosen tables.
  std::int32_t Mengeneinheit(const std::string& product) const;  ///< one of the Einheiten
  std::int32_t Sperrfrist(const std::string& product) const;
  std::int32_t Sperrfrist2(const std::string& product) const;
  /// The catalogue doesn't tell manure from other products and always answers False.
  bool IstHofduenger(const std::string& product) const;

  // Always from the catalogue; all but the first in the farm year.
  bool IstVergärungsprodukt(const std::string& product) const;
  double StandardErtrag(const std::string& product) const;
  std::string ProdID(std::int32_t number) const;
  std::int32_t ProdNr(const std::string& product) const;
  std::int32_t GFCodeSuisseBilanz(const std::string& product) const;
};

}  // namespace vmreport
