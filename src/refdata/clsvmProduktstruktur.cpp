/*
 * Tells where products stand in the coded structures, by element or by a group in the dotted path,
 * which groupAt() takes apart. Some methods take a product number and one takes the id of a farm's
 * own product.
 */
#include "refdata/clsvmProduktstruktur.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {
// The structure knows products by number only, so the farm's row translates its id into a
// ProduktNr.
const std::string pathsOfOwnProduct =
    "SELECT place.Path FROM vmProduktBetrieb AS product"
    " INNER JOIN vmProduktstruktur AS place ON product.ProduktNr = place.ProduktNr"
    " WHERE product.ProduktBetriebID = :product AND place.Typ = :family AND " +
    notDeleted("product");
}

// The kind is the group just below the root: the path "1.4.2" gives 4.
std::int32_t clsvmProduktstruktur::Spritzmitteltyp(std::int32_t product) const {
  return trap([&] {
    return groupAt(
        farm().firstValue("SELECT Path FROM vmProduktstruktur WHERE ProduktNr = :product AND Typ = :family",
                          {{"product", product}, {"family", Codefamilie::Spritzmittel}}),
        2);
  });
}

bool clsvmProduktstruktur::IstVorhanden(Codefamilie structure, std::int32_t element,
                                        std::int32_t product) const {
  return finds(
      "SELECT ProduktNr FROM vmProduktstruktur WHERE ProduktNr = :product AND Typ = :family AND Elementcode = :element",
      {{"product", product}, {"family", structure}, {"element", element}});
}

bool clsvmProduktstruktur::IstVorhandenInPath(Codefamilie structure, const std::string& ownProduct,
                                              std::int16_t position, std::int32_t element) const {
  // A product may have several paths, and the first that matches ends the search. Element 0
  // matches a path that stops before the position.
  return trap([&] {
    for (Recordset& place : rows(pathsOfOwnProduct, {{"product", key(ownProduct)}, {"family", structure}}))
      if (groupAt(place["Path"], position) == element) return true;
    return false;
  });
}

}  // namespace vmreport
