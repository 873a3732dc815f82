/*
 * Looks up what the keys in the field journal stand for and keeps each finished answer in a memo,
 * so a repeated key costs no further lookup. own() and catalogue() share product() and differ in
 * table and contents, while manure() combines the store's name with its analysis. ZeitRahmen has
 * to be set before the first manure(), since a name once kept is not looked up again.
 */
#include "fieldregister/sheets/JournalProducts.h"

#include "refdata/ProductLabel.h"
#include "refdata/clsvmHofduenger.h"
#include "refdata/clsvmKulturstruktur.h"
#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

JournalProduct JournalProducts::product(eTblProdukt table, const std::string& id) {
  const ProductLabel label = labelOfProduct(farm(), table, id);
  JournalProduct product;
  product.id = id;
  product.name = label.name;
  product.unit = label.unit;
  product.waitingPeriod = clsvmProdukt(farm(), table).Sperrfrist(id);
  return product;
}

const JournalProduct& JournalProducts::own(const std::string& id) {
  return own_.get(id, [&] {
    const clsvmProduktEigenschaft properties(farm(), TBL_BETRIEB);
    JournalProduct own = product(TBL_BETRIEB, id);
    // Both uses start from the same contents; only the nitrogen is then replaced for each.
    own.onArable = own.onForage = properties.contents(id);
    own.onArable.N = properties.NverfGehalt(id, properties.UsableOnArable);
    own.onForage.N = properties.NverfGehalt(id, properties.UsableOnForage);
    return own;
  });
}

const JournalProduct& JournalProducts::catalogue(const std::string& id) {
  return catalogue_.get(id, [&] { return product(TBL_SHARED, id); });
}

const JournalProduct& JournalProducts::manure(const std::string& id) {
  return manure_.get(id, [&] {
    clsvmGEObjekt stores(farm());
    stores.ZeitRahmen(timeFrame_);
    clsvmHofduenger analysis(farm());
    analysis.ObjektID(id);
    JournalProduct manure;
    manure.id = id;
    manure.name = stores.Bezeichnung(id);
    manure.unit = unitText(farm(), analysis.Einheit());
    manure.manureType = analysis.Typ();
    manure.onArable = manure.onForage = analysis.contents();
    // A digestate for which no shares are recorded counts with its available nitrogen.
    const bool hasShares = analysis.Prozent_Ackerbau() > 0 || analysis.Prozent_Futterbau() > 0;
    // The early return keeps the nitrogen that contents() gave; below, shares of 0 would make it
    // 0.
    if (manure.manureType == Hofduengerart::Vergaerungsprodukt && !hasShares) return manure;
    // The shares are factors: total nitrogen of 5 with a share of 0.6 counts as 3.
    manure.onArable.N = analysis.NgesGehalt() * analysis.Prozent_Ackerbau();
    manure.onForage.N = analysis.NgesGehalt() * analysis.Prozent_Futterbau();
    return manure;
  });
}

// The store's own key is looked up among the products here.
bool JournalProducts::isDigestate(const std::string& id) {
  return digestates_.get(id, [&] { return clsvmProdukt(farm()).IstVergärungsprodukt(id); });
}

bool JournalProducts::isForageCrop(std::int32_t crop) {
  return forageCrops_.get(crop, [&] { return clsvmKulturstruktur(farm()).isForageCrop(crop); });
}

}  // namespace vmreport
