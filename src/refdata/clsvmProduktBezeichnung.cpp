/*
 * Finds a product's name in the table chosen for the reader and falls back on the id, so that a
 * product can still be told apart on a report.
 */
#include "refdata/clsvmProduktBezeichnung.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const ProductQuestion name = {
    "SELECT Bezeichnung FROM vmProduktBetriebBezeichnung WHERE ProduktBetriebID = :product AND Sprache = :language AND " +
        notDeleted("vmProduktBetriebBezeichnung"),
    "SELECT Bezeichnung FROM vmProduktBezeichnung WHERE ProduktID = :product AND Sprache = :language"};

}  // namespace

std::string clsvmProduktBezeichnung::GetBezeichnung(const std::string& product) const {
  if (product.empty()) return {};
  return trap([&] {
    // Read with firstValue() because lookup() wouldn't show an Empty result, the only one that the
    // id replaces.
    const Value found = farm().firstValue(chosen(name), {{"product", key(product)}});
    return found.kind() == Kind::Empty ? product : valueOr<std::string>(found);
  });
}

}  // namespace vmreport
