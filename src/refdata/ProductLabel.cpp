/*
 * Joins a product's name and unit from two lookups in the same product tables; the unit comes as a
 * number, which unitText turns into its short text.
 */
#include "refdata/ProductLabel.h"

#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktBezeichnung.h"

namespace vmreport {

ProductLabel labelOfProduct(const Farm& farm, eTblProdukt table, const std::string& product) {
  return {clsvmProduktBezeichnung(farm, table).GetBezeichnung(product),
          unitText(farm, clsvmProdukt(farm, table).Mengeneinheit(product))};
}

std::string unitText(const Farm& farm, std::int32_t unit) {
  return clsvmEigenschaft(farm).GetText(Codefamilie::Einheiten, unit, clsvmEigenschaft::Kurztext);
}

}  // namespace vmreport
