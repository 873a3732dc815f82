/*
 * Adds up what the plan spreads of each mineral product over all current parcels, prices it and
 * totals value and nutrients. The database does the summing per product; list then looks up name,
 * contents and price, writes a row and returns the totals. Berechnen keeps these totals for the
 * getters, which do not compute anything themselves. Berechnen or CloneRS must therefore run
 * before a getter is read.
 */
#include "fertilisationplan/lists/clsDPHandelsduenger.h"

#include "fertilisationplan/plan/Fertilisers.h"
#include "fertilisationplan/plan/PlanLines.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "frame/Rounding.h"
#include "land/clsFlaechen.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmProduktPreis.h"

namespace vmreport {

namespace {

constexpr NutrientColumns contents = {"DuengerN", "DuengerP2O5", "DuengerK2O", "DuengerMg"};

const Columns columns = Columns{{"HandelsduengerBezeichnung", Kind::Text, 100},
                                {"Beratername", Kind::Text, 100},
                                {"DuengbareKulturen", Kind::Long},
                                {"DuengbareParzellen", Kind::Long}} +
                        contents.as(Kind::Single) + Columns{{"DuengerCa", Kind::Single},
                                                            {"DuengbareFlaeche", Kind::Double},
                                                            {"DuengerMengeproKultur", Kind::Double},
                                                            {"DuengerMenge", Kind::Double},
                                                            {"DuengerPreis", Kind::Double},
                                                            {"DuengerWert", Kind::Double}};

// Each dose is multiplied by its area before summing: 2 per hectare on 3 ha and 4 per hectare on 1
// ha give a Gesamtmenge of 10. The inner joins leave out lines without a head, crop or parcel.
const std::string quantities =
    "SELECT line.TypID, SUM(line.Menge * " + areaOfLine() +
    ") AS Gesamtmenge FROM ((vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN vmVerteilungDuengemittel AS head ON crop.vmGEParzelleKulturID = head.vmGEParzelleKulturID)"
    " INNER JOIN vmVerteilungDuengemittelData AS line ON head.vmVerteilungDuengemittelID = line.vmVerteilungDuengemittelID"
    " WHERE line.Typ = :supply AND " +
    isCurrentParcel("parcel") + " AND " + notDeleted("crop") + " GROUP BY line.TypID";

/// What is left of quantities that cancel each other out.
constexpr double noise = 1e-9;

}  // namespace

void clsDPHandelsduenger::Berechnen() {
  // Cleared before the work starts, so that a computation that breaks off does not leave the
  // totals of the one before. For the same reason list returns its sums instead of adding to the
  // member as it goes.
  totals_ = {};
  result_ = collectRows(columns, [&](Recordset& result) { totals_ = list(result); });
}

Recordset clsDPHandelsduenger::CloneRS() {
  Berechnen();
  return result_.Clone();
}

clsDPHandelsduenger::Totals clsDPHandelsduenger::list(Recordset& result) const {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  const Fertilisers fertilisers(farm());
  clsvmProduktPreis prices(farm());
  prices.ProduktFeld(clsvmProduktPreis::Marktpreis);
  auto areas = computed<clsFlaechen>(farm());
  const std::int32_t parcels = areas.AnzahlDuengbareParzellen();

  Totals totals;
  // Kept with the totals because the getters per hectare divide by it later, when the areas are
  // gone.
  totals.fertilisableArea = areas.DFlaeche();
  for (Recordset& product : rows(quantities, {{"supply", clsDPTypenUmwandlung::mineralSupply}})) {
    // Drops a product with a negative sum as well, not just one that comes to nothing.
    if (product.number("Gesamtmenge") < noise) continue;
    const Fertiliser fertiliser = fertilisers.ownProduct(product.text("TypID"));
    // Value and nutrients are worked out from this rounded quantity, so that they agree with the
    // DuengerMenge shown. 12.345 becomes 12.34, as the half goes to the even digit.
    // DuengerMengeproKultur keeps the unrounded sum.
    const double quantity = roundQuantity(product.number("Gesamtmenge"), 2);
    const double price = toDouble(prices.getPreisEx(product.text("TypID"), TBL_BETRIEB));
    const double value = toFiveCentimes(price * quantity);

    result.AddNew();
    result["HandelsduengerBezeichnung"] = *fertiliser.name;
    result["Beratername"] = adviser;
    result["DuengbareKulturen"] = areas.AnzahlDuengbareKulturen();
    result["DuengbareParzellen"] = parcels;
    result["DuengbareFlaeche"] = areas.DFlaeche();
    contents.write(result, fertiliser.contents);
    result["DuengerMengeproKultur"] = product["Gesamtmenge"];
    result["DuengerMenge"] = quantity;
    result["DuengerPreis"] = price;
    result["DuengerWert"] = value;
    // Adds the value already rounded for the row, so the total equals the sum of the rows as
    // listed.
    totals.value += value;
    // The contents are per unit of the product: 0.27 N in a unit and a quantity of 200 add 54 kg.
    totals.nutrients += fertiliser.contents * quantity;
  }
  return totals;
}

}  // namespace vmreport
