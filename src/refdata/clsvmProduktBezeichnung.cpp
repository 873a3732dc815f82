#include "refdata/clsvmProduktBezeichnung.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const ProductQuestion name = {
    "SELECT Bezeichnung FROM vmProduktBetriebBezeichnung WHERE ProduktBetriebID = ? AND Sprache = ? AND " +
        notDeleted("vmProduktBetriebBezeichnung"),
    "SELECT Bezeichnung FROM vmProduktBezeichnung WHERE ProduktID = ? AND Sprache = ?"};

}  // namespace

std::string clsvmProduktBezeichnung::GetBezeichnung(const std::string& product) const {
  return trap([&] {
    return valueOr<std::string>(db().firstValue(chosen(name), {key(product), language()}, product));
  });
}

}  // namespace vmreport
