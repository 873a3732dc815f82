#include "nutrientbalance/balance/clsSBVergaerungsprodukt.h"

#include "nutrientbalance/balance/NutrientColumns.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

const std::string deliveries =
    "SELECT ProduktID, Menge, NgesGehalt, NverfGehalt, P2O5Gehalt, K2OGehalt, MgGehalt"
    " FROM vmGEZuWegfuhrVergaerungsprodukte WHERE Betriebsjahr = :year AND SollIst = :variant AND Menge > 0";

const std::string productInYear = "SELECT " + nameOfProduct("product") +
                                  " AS productName, product.Mengeneinheit FROM vmProdukt AS product"
                                  " WHERE product.ProduktID = :product AND " +
                                  validInYear("product");

}  // namespace

Recordset clsSBVergaerungsprodukt::emptyResult() {
  return {
      {"Bezeichnung", Kind::Text, 100}, {"Einheit", Kind::Text, 10},    {"zugefuehrteMenge", Kind::Single},
      {"NgesGehalt", Kind::Double},     {"NverfGehalt", Kind::Double},  {"P2O5Gehalt", Kind::Double},
      {"K2OGehalt", Kind::Double},      {"MgGehalt", Kind::Double},     {"NgesMenge_Jahr", Kind::Long},
      {"NverfMenge_Jahr", Kind::Long},  {"P2O5Menge_Jahr", Kind::Long}, {"K2OMenge_Jahr", Kind::Long},
      {"MgMenge_Jahr", Kind::Long}};
}

bool clsSBVergaerungsprodukt::isOfType(std::int32_t unit) const {
  if (type_ == Fluessig) return unit == Einheit::Kubikmeter;
  if (type_ == Fest) return unit == Einheit::Tonne;
  return true;
}

void clsSBVergaerungsprodukt::Berechnen() {
  result_ = emptyResult();
  totals_ = {};
  trap([&] {
    const clsvmEigenschaft codes(farm());
    Nutrients sum;
    for (Recordset& delivery : rows(deliveries)) {
      const Record product(rows(productInYear, {{"product", key(delivery.text("ProduktID"))}}));
      const std::int32_t unit = product.whole("Mengeneinheit");
      if (!product.exists() || !isOfType(unit)) continue;
      const float quantity = delivery.single("Menge");
      const Nutrients contents = nutrientsOf(delivery, "Nverf", "Gehalt");

      result_.AddNew();
      result_["Bezeichnung"] = product["productName"];
      result_["Einheit"] = codes.GetText(Codefamilie::Einheiten, unit, clsvmEigenschaft::Kurztext);
      result_["zugefuehrteMenge"] = quantity;
      result_["NgesGehalt"] = delivery.number("NgesGehalt");
      result_["NgesMenge_Jahr"] = delivery.number("NgesGehalt") * quantity;
      setNutrients(result_, "Nverf", "Gehalt", contents);
      setNutrients(result_, "Nverf", "Menge_Jahr", contents * quantity);
      result_.Update();
      sum = (sum + (contents * quantity).single()).single();
    }
    totals_ = sum;
  });
}

}  // namespace vmreport
