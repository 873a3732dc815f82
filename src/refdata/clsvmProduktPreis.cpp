#include "refdata/clsvmProduktPreis.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

const std::string ofOwnProduct =
    " FROM vmProduktBetriebPreis WHERE ProduktBetriebID = :product AND Preistyp = :type AND " +
    notDeleted("vmProduktBetriebPreis");
const std::string ofProduct = " FROM vmProduktPreis WHERE ProduktID = :product AND Preistyp = :type";
const ProductQuestion marketPrice = {"SELECT Marktpreis" + ofOwnProduct, "SELECT Marktpreis" + ofProduct};
const ProductQuestion guidePrice = {"SELECT Richtpreis" + ofOwnProduct, "SELECT Richtpreis" + ofProduct};

}  // namespace

Byte clsvmProduktPreis::farmType() const {
  Farm of = farm();
  if (of.year == 0) of.year = gBetriebsjahr;
  return clsvmBetrieb(of).IsBio() ? EPT_BIO : EPT_NORMAL;
}

Currency clsvmProduktPreis::price(Byte type) const {
  if (table() == TBL_DEFAULT || field_ == 0) return {};
  return lookup<Currency>(field_ == 1 ? marketPrice : guidePrice,
                          {{"product", key(product_)}, {"type", type}});
}

Currency clsvmProduktPreis::Preis(Byte type) const {
  if (type == EPT_DEFAULT) type = type_ == EPT_DEFAULT ? farmType() : type_;
  const Currency result = price(type);
  return result == Currency() && type == EPT_BIO ? price(EPT_NORMAL) : result;
}

Currency clsvmProduktPreis::getPreisEx(const std::string& product, Byte table, Byte type) {
  ProdBetrID(product);
  ProduktTabelle(table == TBL_SHARED ? TBL_SHARED : TBL_BETRIEB);
  return Preis(type);
}

}  // namespace vmreport
