/*
 * Resolves the area and TypID of a supply line to a name, a unit and nutrient contents, and writes
 * name and unit into a report row. find() passes a key to the manure, digestate or own product
 * lookup and keeps the answer, so repeated lines cost one read. label() turns that answer into
 * display columns without reading anything more.
 */
#include "fertilisationplan/plan/Fertilisers.h"

#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "frame/clsResource.h"
#include "refdata/ProductLabel.h"
#include "refdata/clsvmGEObjekt.h"
#include "refdata/clsvmGEVergaerProdukte.h"
#include "refdata/clsvmHofduenger.h"
#include "refdata/clsvmProduktBezeichnung.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

Fertilisers::Fertilisers(Farm farm) : FarmReader(std::move(farm)), perParcel_(gResource->GetText("204.61")) {}

const Fertiliser& Fertilisers::find(std::int16_t area, const std::string& id) {
  // Manure and digestion products have their own sources; any other area is looked up as a product
  // of the farm. The area is part of the key, so equal IDs in two areas stay apart.
  return known_.get({area, id}, [&] {
    if (area == Planbereich::Hofduenger) return manure(id);
    return area == Planbereich::Vergaerungsprodukte ? digestate(id) : ownProduct(id);
  });
}

void Fertilisers::label(Recordset& row, const Fertiliser& fertiliser) const {
  if (fertiliser.name) row["ZeilenBeschreibungen"] = *fertiliser.name;
  if (!fertiliser.unit) return;
  row["DuengerEinheit"] = *fertiliser.unit;
  row["DuengerEinheitproha"] = *fertiliser.unit + "/ha";
  row["DuengerEinheitParz"] = *fertiliser.unit + perParcel_;
}

Fertiliser Fertilisers::manure(const std::string& id) const {
  clsvmHofduenger record(farm());
  record.ObjektID(id);
  Fertiliser result = manureOfKind(record.Typ(), id, record.Einheit());
  // These contents replace what manureOfKind() may have taken from a product, while name and unit
  // stay.
  result.contents = record.contents();
  result.totalN = record.NgesGehalt();
  return result;
}

Fertiliser Fertilisers::manureOfKind(std::int32_t kind, const std::string& id,
                                     std::int32_t unitOfRecord) const {
  if (kind == Hofduengerart::Guelle || kind == Hofduengerart::Mist)
    return {clsvmGEObjekt(farm()).Bezeichnung(id), unitText(farm(), unitOfRecord), {}};
  return kind == Hofduengerart::Produkt ? ownProduct(id) : Fertiliser();
}

Fertiliser Fertilisers::digestate(const std::string& id) const {
  clsvmGEVergaerProdukte delivery(farm());
  delivery.ProduktID(id);
  return {clsvmProduktBezeichnung(farm(), TBL_SHARED).GetBezeichnung(id),
          unitText(farm(), delivery.Einheit()), delivery.contents()};
}

Fertiliser Fertilisers::ownProduct(const std::string& id) const {
  const ProductLabel label = labelOfProduct(farm(), TBL_BETRIEB, id);
  return {label.name, label.unit, clsvmProduktEigenschaft(farm(), TBL_BETRIEB).contents(id)};
}

}  // namespace vmreport
