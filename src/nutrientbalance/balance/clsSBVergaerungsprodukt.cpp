/*
 * Lists the deliveries of digestate and sums their nutrients. Each delivery brings quantity and
 * contents, while the product it refers to supplies name and unit. The unit also decides whether
 * the delivery belongs to the chosen type, so ProduktTyp() has to be called before Berechnen().
 */
#include "nutrientbalance/balance/clsSBVergaerungsprodukt.h"

#include "refdata/Conditions.h"
#include "refdata/ProductLabel.h"

namespace vmreport {

namespace {

const Columns columns = Columns{{"Bezeichnung", Kind::Text, 100},
                                {"Einheit", Kind::Text, 10},
                                {"zugefuehrteMenge", Kind::Single},
                                {"NgesGehalt", Kind::Double}} +
                        availableContents.as(Kind::Double) + Columns{{"NgesMenge_Jahr", Kind::Long}} +
                        SuppliedFertilisers::yearlyAmounts.as(Kind::Long);

const std::string deliveries =
    "SELECT ProduktID, Menge, NgesGehalt, NverfGehalt, P2O5Gehalt, K2OGehalt, MgGehalt"
    " FROM vmGEZuWegfuhrVergaerungsprodukte WHERE Betriebsjahr = :year AND SollIst = :variant AND Menge > 0";

// Run once for each delivery, with its product as the parameter, for the product's data in the
// balance year.
const std::string productInYear = "SELECT " + nameOfProduct("product") +
                                  " AS productName, product.Mengeneinheit FROM vmProdukt AS product"
                                  " WHERE product.ProduktID = :product AND " +
                                  validInYear("product");

}  // namespace

clsSBVergaerungsprodukt::clsSBVergaerungsprodukt(Farm farm)
    : SuppliedFertilisers(std::move(farm)), result_(columns) {}

// With a type chosen, a product in any other unit appears neither under liquid nor under solid.
bool clsSBVergaerungsprodukt::isOfType(std::int32_t unit) const {
  if (type_ == Fluessig) return unit == Einheit::Kubikmeter;
  if (type_ == Fest) return unit == Einheit::Tonne;
  return true;
}

void clsSBVergaerungsprodukt::Berechnen() {
  result_ = Recordset(columns);
  totals_ = {};
  trap([&] {
    Nutrients sum;
    for (Recordset& delivery : rows(deliveries)) {
      const Record product(rows(productInYear, {{"product", key(delivery.text("ProduktID"))}}));
      const std::int32_t unit = product.whole("Mengeneinheit");
      // What is skipped here is missing from the totals as well as from the rows.
      if (!product.exists() || !isOfType(unit)) continue;
      const float quantity = delivery.single("Menge");
      const Nutrients contents = availableContents.read(delivery);

      result_.AddNew();
      result_["Bezeichnung"] = product["productName"];
      result_["Einheit"] = unitText(farm(), unit);
      result_["zugefuehrteMenge"] = quantity;
      result_["NgesGehalt"] = delivery.number("NgesGehalt");
      // Nges is for display in the row; the totals carry the available nitrogen.
      result_["NgesMenge_Jahr"] = delivery.number("NgesGehalt") * quantity;
      availableContents.write(result_, contents);
      // The columns hold whole kilograms, but the sum below takes the unrounded amounts. Two
      // deliveries of 10.4 kg show 10 each and add up to 20.8.
      yearlyAmounts.write(result_, contents * quantity);
      result_.Update();
      addSingle(sum, contents * quantity);
    }
    totals_ = sum;
  });
}

}  // namespace vmreport
