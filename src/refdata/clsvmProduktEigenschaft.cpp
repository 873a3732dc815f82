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

// The family of contents and its elements.
constexpr Codefamilie Contents = Codefamilie::Produktgehalte;
constexpr std::int32_t Nitrogen = 1, UsableNitrogen = 16;

}  // namespace

float clsvmProduktEigenschaft::Gehalt(Codefamilie family, std::int32_t element,
                                      const std::string& product) const {
  if (family <= Codefamilie::Keine || element < 1) return 0;
  return lookup<float>(content, {{"product", key(product)}, {"family", family}, {"element", element}});
}

float clsvmProduktEigenschaft::NverfGehalt(const std::string& ownProduct, std::int32_t shareElement) const {
  if (const double share = Gehalt(Contents, shareElement, ownProduct); share > 0)
    return static_cast<float>(share / 100 * Gehalt(Contents, Nitrogen, ownProduct));
  // Farm manure without a share counts with all of its nitrogen.
  clsvmProdukt products(farm());
  products.ProduktTabelle(TBL_BETRIEB);
  return Gehalt(Contents, products.IstHofduenger(ownProduct) ? Nitrogen : UsableNitrogen, ownProduct);
}

}  // namespace vmreport
