/*
 * Reads property values of products from the chosen table and combines them into nutrient
 * contents. Every value passes through Gehalt(), so its rule for unset codes holds for the
 * combined methods as well.
 */
#include "refdata/clsvmProduktEigenschaft.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmProdukt.h"

namespace vmreport {

namespace {

const ProductQuestion content = {
    "SELECT Wert FROM vmProduktBetriebEigenschaft"
    " WHERE ProduktBetriebID = :product AND EigenschaftTyp = :family AND EigenschaftElement = :element AND " +
        notDeleted("vmProduktBetriebEigenschaft"),
    "SELECT Wert FROM vmProduktEigenschaft"
    " WHERE ProduktID = :product AND EigenschaftTyp = :family AND EigenschaftElement = :element AND " +
        validInYear("vmProduktEigenschaft")};

constexpr Codefamilie Contents = Codefamilie::Produktgehalte;

}  // namespace

float clsvmProduktEigenschaft::Gehalt(Codefamilie family, std::int32_t element,
                                      const std::string& product) const {
  if (family <= Codefamilie::Keine || element < 1) return 0;
  return lookup<float>(content, {{"product", key(product)}, {"family", family}, {"element", element}});
}

// Only the nitrogen element varies; phosphate, potash and magnesium keep the numbers 2, 3 and 4 in
// whatever family is given.
Nutrients clsvmProduktEigenschaft::contents(const std::string& product, Codefamilie family,
                                            std::int32_t nitrogen) const {
  const auto content = [&](std::int32_t element) { return Gehalt(family, element, product); };
  return {content(nitrogen), content(Phosphate), content(Potash), content(Magnesium)};
}

float clsvmProduktEigenschaft::NverfGehalt(const std::string& ownProduct, std::int32_t shareElement) const {
  // The share is a percentage of the total nitrogen: a share of 60 and a content of 5 give 3. A
  // share of 0, which is also what a missing row gives, leads to the fallback below.
  if (const double share = Gehalt(Contents, shareElement, ownProduct); share > 0)
    return static_cast<float>(share / 100 * Gehalt(Contents, Nitrogen, ownProduct));
  // Farm manure without a share counts with all of its nitrogen.
  clsvmProdukt products(farm(), TBL_BETRIEB);
  // The manure flag is read from the farm's table, since the catalogue would answer False for
  // everything.
  return Gehalt(Contents, products.IstHofduenger(ownProduct) ? Nitrogen : UsableNitrogen, ownProduct);
}

}  // namespace vmreport
