/*
 * Collects the remaining sources of nutrients in three steps: products bought, the credit for
 * low-emission spreading and straw used as litter. Each step appends its rows to the result and
 * adds its unrounded kilograms to a sum that Berechnen() passes along. Rounding to whole kilograms
 * happens once for each row and once for the sum, so the total can differ from the sum of the
 * rows.
 */
#include "nutrientbalance/balance/clsSBuebrigeDuenger.h"

#include "frame/clsResource.h"
#include "nutrientbalance/crops/FeedRecords.h"
#include "platform/Limits.h"
#include "refdata/Conditions.h"
#include "refdata/ProductLabel.h"
#include "refdata/clsvmErntejahr.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

namespace {

const Columns columns =
    Columns{
        {"Bezeichnung", Kind::Text, 100}, {"Einheit", Kind::Text, 10}, {"zugefuehrteMenge", Kind::Single}} +
    availableContents.as(Kind::Double) + SuppliedFertilisers::yearlyAmounts.as(Kind::Long);

// Purchases are summed before the join, so that a product bought several times gets one row with
// the quantity of the whole year.
const std::string productsBought =
    "SELECT DISTINCT " + nameOfOwnProduct("product") +
    " AS productName, product.Mengeneinheit, product.ProduktBetriebID, bought.quantity"
    " FROM (SELECT ProduktBetriebID, SUM(Menge) AS quantity FROM vmGEZuWegfuhrDüngemittel"
    " WHERE BetriebsJahr = :year AND SollIst = :variant GROUP BY ProduktBetriebID) AS bought"
    " INNER JOIN vmProduktBetrieb AS product ON bought.ProduktBetriebID = product.ProduktBetriebID WHERE " +
    notDeleted("product") + " ORDER BY productName, product.Mengeneinheit, product.ProduktBetriebID";

// The inner query yields one record for each product, with the smallest of its units. Without that
// grouping a product recorded several times would multiply the sums of its purchases in the join.
const std::string strawBought =
    "SELECT feed.ProduktID, SUM(feed.Menge) AS bought, SUM(feed.MengeZurFütterung) AS fed"
    " FROM vmGEZuWegfuhrFuttermittel AS feed INNER JOIN"
    " (SELECT ProduktID, MIN(Mengeneinheit) AS unit FROM vmProdukt WHERE GFCodeSuisseBilanz = " +
    literal(GFCode::Stroh) + " AND " + validInYear("vmProdukt") +
    " GROUP BY ProduktID) AS product ON feed.ProduktID = product.ProduktID"
    " WHERE feed.BetriebsJahr = :year AND feed.SollIst = :variant"
    " GROUP BY product.unit, feed.ProduktID ORDER BY product.unit, feed.ProduktID";

/// Straw has its contents among the norms, and there its own element for the nitrogen that plants can use.
Nutrients contentsOfStraw(const Farm& farm, const std::string& product) {
  // Passed in place of the element that contents() takes for nitrogen by default.
  constexpr std::int32_t usableNitrogen = 7;
  return clsvmProduktEigenschaft(farm, TBL_SHARED)
      .contents(product, Codefamilie::Naehrstoffnormen, usableNitrogen);
}

/// Halves go away from zero.
double wholeKilograms(double amount) {
  // 2.5 becomes 3 and -2.5 becomes -3. Going through Currency decides the rounding on a decimal
  // value.
  return toDouble(RoundCy(toCurrency(amount), 0));
}

}  // namespace

clsSBuebrigeDuenger::clsSBuebrigeDuenger(Farm farm)
    : SuppliedFertilisers(std::move(farm)), result_(columns) {}

void clsSBuebrigeDuenger::Berechnen() {
  result_ = Recordset(columns);
  totals_ = {};
  trap([&] {
    Nutrients sum;
    addProducts(sum);
    addSpreadingCredit(sum);
    addLitter(sum);
    // Rounded only now: two products with 10.4 kg each show 10 in their rows, while the total is
    // 20.8 and becomes 21.
    totals_ = sum.map(wholeKilograms);
  });
}

// Leaves the new record open. The caller still has to write contents and amounts and then call
// Update().
void clsSBuebrigeDuenger::startRow(const Value& name, const std::string& unit, const Value& quantity) {
  result_.AddNew();
  result_["Bezeichnung"] = name;
  result_["Einheit"] = unit;
  result_["zugefuehrteMenge"] = quantity;
}

void clsSBuebrigeDuenger::addProducts(Nutrients& sum) {
  for (Recordset& product : rows(productsBought)) {
    const float quantity = product.single("quantity");
    const Nutrients contents =
        clsvmProduktEigenschaft(farm(), TBL_BETRIEB).contents(product.text("ProduktBetriebID"));
    // A product without a name is listed by its ID.
    startRow(NZ(product["productName"], product["ProduktBetriebID"]),
             unitText(farm(), product.whole("Mengeneinheit")), quantity);
    availableContents.write(result_, contents);
    // Made whole here, so that halves go away from zero before the Long columns convert the value.
    yearlyAmounts.write(result_, (contents * quantity).map(wholeKilograms));
    result_.Update();
    addSingle(sum, contents * quantity);
  }
}

/// Manure that is spread close to the ground loses less: 3 kg of nitrogen more reach each hectare.
void clsSBuebrigeDuenger::addSpreadingCredit(Nutrients& sum) {
  constexpr double savedPerHectare = 3;
  const double area = clsvmErntejahr(farm()).FlaecheEmissionsminderndeVerfahren();
  // Without such an area there is neither a row nor a credit.
  if (area <= 0) return;
  const float saved = area * savedPerHectare;
  // The area stands in the column of the quantity and the saving in that of the content, so the
  // row reads like a fertiliser: 12.5 ha at 3 kg give 37.5 kg.
  startRow(gResource->GetText("332.8"), "ha", area);
  result_["NverfGehalt"] = savedPerHectare;
  result_["NverfMenge_Jahr"] = saved;
  result_.Update();
  addSingle(sum, {.N = saved});
}

/// Straw that the animals don't eat is their litter, and ends on the fields.
void clsSBuebrigeDuenger::addLitter(Nutrients& sum) {
  for (Recordset& straw : rows(strawBought)) {
    const float bought = straw.single("bought"), fed = straw.single("fed");
    // Beyond this point the litter is above 0, which the division by it further down relies on.
    if (bought <= 0 || !exceeds(bought, fed)) continue;
    // Of 50 dt bought and 30 dt fed, 20 dt are litter.
    const float litter = bought - fed;
    const Nutrients amounts = (contentsOfStraw(farm(), straw.text("ProduktID")) * litter).single();
    startRow(gResource->GetText("315.17"), unitText(farm(), Einheit::DezitonneFrischsubstanz), litter);
    // The contents are worked back from the amounts in single precision, so that both columns rest
    // on the same figures.
    availableContents.write(result_, amounts.per(litter).single());
    yearlyAmounts.write(result_, amounts);
    result_.Update();
    addSingle(sum, amounts);
  }
}

}  // namespace vmreport
