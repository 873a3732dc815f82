#pragma once

#include <string>

#include "refdata/ProductReader.h"

namespace vmreport {

/// How a list shows a product: its name, as clsvmProduktBezeichnung gives it, and the short text of its unit.
struct ProductLabel {
  std::string name, unit;
};
ProductLabel labelOfProduct(const Farm& farm, eTblProdukt table, const std::string& product);

/// The short text of one of the Einheiten: "kg".
std::string unitText(const Farm& farm, std::int32_t unit);

}  // namespace vmreport
