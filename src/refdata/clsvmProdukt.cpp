/*
 * Reads single fields of a product, each method with its own prepared statement. Questions held as
 * a ProductQuestion carry two statements, the farm's own products first and the catalogue second,
 * and the chosen table decides between them. The plain strings ask the catalogue whatever table is
 * chosen.
 */
#include "refdata/clsvmProdukt.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// Each tail starts at FROM, so a statement is its SELECT list plus a tail. Deleted rows are
// excluded only for the farm's own products.
const std::string ofOwnProduct =
    " FROM vmProduktBetrieb WHERE ProduktBetriebID = :product AND " + notDeleted("vmProduktBetrieb");
const std::string ofProduct = " FROM vmProdukt WHERE ProduktID = :product";
const std::string inTheYear = " AND " + validInYear("vmProdukt");

const ProductQuestion unit = {"SELECT Mengeneinheit" + ofOwnProduct, "SELECT Mengeneinheit" + ofProduct};
const ProductQuestion waiting = {"SELECT Sperrfrist" + ofOwnProduct, "SELECT Sperrfrist" + ofProduct};
// The two tables spell this column differently; the brackets are needed for the space in the
// catalogue's name.
const ProductQuestion waiting2 = {"SELECT Sperrfrist2" + ofOwnProduct, "SELECT [Sperrfrist 2]" + ofProduct};
// The constant stands in for a column in the catalogue, so IstHofduenger() needs no branch of its
// own.
const ProductQuestion manure = {"SELECT IstHofdünger" + ofOwnProduct, "SELECT FALSE" + ofProduct};

// The condition is part of the statement, so finding a row is the answer: a value of 0 or NULL
// gives no row and thus false.
const std::string digestion = "SELECT ProduktID" + ofProduct + " AND VergaerungsproduktFluessigFest > 0";
const std::string standardYield = "SELECT StandardErtrag" + ofProduct + inTheYear;
const std::string number = "SELECT ProduktNr" + ofProduct + inTheYear;
const std::string roughage = "SELECT GFCodeSuisseBilanz" + ofProduct + inTheYear;
// Here :product is the product number, not the id, which is why ProdID() passes it without key().
const std::string id = "SELECT ProduktID FROM vmProdukt WHERE ProduktNr = :product" + inTheYear;

}  // namespace

std::int32_t clsvmProdukt::Mengeneinheit(const std::string& product) const {
  return lookup<std::int32_t>(unit, {{"product", key(product)}});
}
std::int32_t clsvmProdukt::Sperrfrist(const std::string& product) const {
  return lookup<std::int32_t>(waiting, {{"product", key(product)}});
}
std::int32_t clsvmProdukt::Sperrfrist2(const std::string& product) const {
  return lookup<std::int32_t>(waiting2, {{"product", key(product)}});
}
bool clsvmProdukt::IstHofduenger(const std::string& product) const {
  return lookup<bool>(manure, {{"product", key(product)}});
}

bool clsvmProdukt::IstVergärungsprodukt(const std::string& product) const {
  return finds(digestion, {{"product", key(product)}});
}
double clsvmProdukt::StandardErtrag(const std::string& product) const {
  return lookup<double>(standardYield, {{"product", key(product)}});
}
std::string clsvmProdukt::ProdID(std::int32_t productNumber) const {
  return productNumber < 1 ? "" : lookup<std::string>(id, {{"product", productNumber}});
}
std::int32_t clsvmProdukt::ProdNr(const std::string& product) const {
  return lookup<std::int32_t>(number, {{"product", key(product)}});
}
std::int32_t clsvmProdukt::GFCodeSuisseBilanz(const std::string& product) const {
  return lookup<std::int32_t>(roughage, {{"product", key(product)}});
}

}  // namespace vmreport
