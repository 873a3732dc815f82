#include "refdata/clsvmProduktstruktur.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {
const std::string pathsOfOwnProduct =
    "SELECT place.Path FROM vmProduktBetrieb AS product"
    " INNER JOIN vmProduktstruktur AS place ON product.ProduktNr = place.ProduktNr"
    " WHERE product.ProduktBetriebID = ? AND place.Typ = ? AND " +
    notDeleted("product");
}

std::int32_t clsvmProduktstruktur::Spritzmitteltyp(std::int32_t product) const {
  return trap([&] {
    return groupAt(
        db().firstValue("SELECT Path FROM vmProduktstruktur WHERE ProduktNr = ? AND Typ = 470", {product}),
        2);
  });
}

bool clsvmProduktstruktur::IstVorhanden(std::int32_t structure, std::int32_t element,
                                        std::int32_t product) const {
  return finds("SELECT ProduktNr FROM vmProduktstruktur WHERE ProduktNr = ? AND Typ = ? AND Elementcode = ?",
               {product, structure, element});
}

bool clsvmProduktstruktur::IstVorhandenInPath(std::int32_t structure, const std::string& ownProduct,
                                              std::int16_t position, std::int32_t element) const {
  return trap([&] {
    for (Recordset& place : Recordset(db(), pathsOfOwnProduct, {key(ownProduct), structure}))
      if (groupAt(place["Path"], position) == element) return true;
    return false;
  });
}

}  // namespace vmreport
