/*
 * Reads deliveries of digestion products with an amount above 0. ProduktID must come before the
 * getters, since it fills the record they read, while CloneRS runs its own query.
 */
#include "refdata/clsvmGEVergaerProdukte.h"

namespace vmreport {

namespace {

const Columns columns = {{"ProduktID", Kind::Text, 36}, {"Einheit", Kind::Long},
                         {"NgesGehalt", Kind::Single},  {"NverfGehalt", Kind::Single},
                         {"P2O5Gehalt", Kind::Single},  {"K2OGehalt", Kind::Single},
                         {"MgGehalt", Kind::Single}};

// The alias Einheit must match both the column list and the name that the getter reads.
const std::string deliveriesOfTheYear =
    "SELECT ProduktID, Mengeneinheit AS Einheit, NgesGehalt, NverfGehalt, P2O5Gehalt, K2OGehalt, MgGehalt"
    " FROM vmGEZuWegfuhrVergaerungsprodukte WHERE Betriebsjahr = :year AND SollIst = :variant AND Menge > 0";
const std::string oneProduct = deliveriesOfTheYear + " AND ProduktID = :product";

}  // namespace

void clsvmGEVergaerProdukte::ProduktID(const std::string& id) {
  // Replaces the former product's record, so the getters answer for the last id set.
  product_ = record(oneProduct, {{"product", key(id)}});
}

Recordset clsvmGEVergaerProdukte::CloneRS() const {
  return list(columns, deliveriesOfTheYear);
}

}  // namespace vmreport
