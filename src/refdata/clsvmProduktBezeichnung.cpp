#include "refdata/clsvmProduktBezeichnung.h"

namespace vmreport {

namespace {

const ProductQuestion name = {
    "SELECT Bezeichnung FROM vmProduktBetriebBezeichnung WHERE ProduktBetriebID = ? AND Sprache = ?"
    " AND (deleted = FALSE OR deleted IS NULL)",
    "SELECT Bezeichnung FROM vmProduktBezeichnung WHERE ProduktID = ? AND Sprache = ?"};

}  // namespace

std::string clsvmProduktBezeichnung::GetBezeichnung(const std::string& product) const {
  return trap([&] {
    return valueOr(db().firstValue(chosen(name), {key(product), language()}, product), "");
  });
}

}  // namespace vmreport
