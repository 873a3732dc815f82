#include "refdata/clsvmProduktEigenschaft.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmProdukt.h"

namespace vmreport {

namespace {

const ProductQuestion content = {
    "SELECT Wert FROM vmProduktBetriebEigenschaft"
    " WHERE ProduktBetriebID = ? AND EigenschaftTyp = ? AND EigenschaftElement = ? AND " +
        notDeleted("vmProduktBetriebEigenschaft"),
    "SELECT Wert FROM vmProduktEigenschaft"
    " WHERE ProduktID = ? AND EigenschaftTyp = ? AND EigenschaftElement = ? AND " +
        validInYear("vmProduktEigenschaft")};

// The family of contents and its elements.
constexpr std::int32_t Contents = 340, Nitrogen = 1, UsableNitrogen = 16;

}  // namespace

float clsvmProduktEigenschaft::Gehalt(std::int32_t family, std::int32_t element,
                                      const std::string& product) const {
  if (family < 1 || element < 1) return 0;
  return table() == TBL_SHARED ? lookup<float>(content, {key(product), family, element, year()})
                               : lookup<float>(content, {key(product), family, element});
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
