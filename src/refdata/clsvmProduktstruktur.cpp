#include "refdata/clsvmProduktstruktur.h"

namespace vmreport {

namespace {

std::int32_t elementAt(const Value& path, int position) {
  return valueOr(Value(GetToken(path, position, ".")), 0);
}

}  // namespace

std::int32_t clsvmProduktstruktur::Spritzmitteltyp(std::int32_t product) const {
  return trap([&] {
    return elementAt(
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
    for (Recordset& place : Recordset(db(),
                                      "SELECT Path FROM vmProduktBetrieb INNER JOIN vmProduktstruktur"
                                      " ON vmProduktBetrieb.ProduktNr = vmProduktstruktur.ProduktNr"
                                      " WHERE ProduktBetriebID = ? AND Typ = ?"
                                      " AND (deleted = FALSE OR deleted IS NULL)",
                                      {key(ownProduct), structure}))
      if (elementAt(place["Path"], position) == element) return true;
    return false;
  });
}

}  // namespace vmreport
