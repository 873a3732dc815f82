/*
 * Reads market or guide prices and picks the organic or normal type to suit the farm. The farm
 * type is cached in farmType_ and read again whenever the database or the year changes, so a price
 * needs no farm query. Choose a field and a table before asking for a price.
 */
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

const std::string newestYear = "SELECT MAX(Rechnungsjahr) FROM vmBetrieb WHERE " + notDeleted("vmBetrieb");

}  // namespace

clsvmProduktPreis::clsvmProduktPreis(Farm farm) : ProductReader(std::move(farm)) {
  readFarmType();
}

// The base must store the database first, because readFarmType() reads it back through farm(). The
// same order holds for the year below.
void clsvmProduktPreis::VelmoraDB(ConnectionPtr database) {
  ProductReader::VelmoraDB(std::move(database));
  readFarmType();
}

void clsvmProduktPreis::Betriebsjahr(std::int16_t year) {
  ProductReader::Betriebsjahr(year);
  readFarmType();
}

void clsvmProduktPreis::readFarmType() {
  // Without a database the type stays as it was, at first EPT_NORMAL.
  if (!farm().database) return;
  const std::int16_t given = year() != 0 ? year() : gBetriebsjahr;
  clsvmBetrieb record;
  record.VelmoraDB(farm().database);
  // With no year set and a gBetriebsjahr of 2023, the record of 2023 decides; the newest year is
  // queried only when both are 0.
  record.Betriebsjahr(given != 0 ? given : lookup<std::int16_t>(newestYear));
  farmType_ = record.IsBio() ? EPT_BIO : EPT_NORMAL;
}

Currency clsvmProduktPreis::price(Byte type) const {
  if (table() == TBL_DEFAULT || field_ == 0) return {};
  return lookup<Currency>(field_ == Marktpreis ? marketPrice : guidePrice,
                          {{"product", key(product_)}, {"type", type}});
}

Currency clsvmProduktPreis::Preis(Byte type) const {
  if (type == EPT_DEFAULT) type = farmType_;
  const Currency result = price(type);
  // A price of 0 counts as missing, also when the caller asked for EPT_BIO outright.
  return result == Currency() && type == EPT_BIO ? price(EPT_NORMAL) : result;
}

// Product and table stay set for later calls of Preis(). The field isn't an argument and must have
// been chosen with ProduktFeld().
Currency clsvmProduktPreis::getPreisEx(const std::string& product, Byte table, Byte type) {
  ProdBetrID(product);
  ProduktTabelle(table == TBL_SHARED ? TBL_SHARED : TBL_BETRIEB);
  return Preis(type);
}

}  // namespace vmreport
