#include "nutrientbalance/balance/clsSBHofduenger.h"

#include <algorithm>

#include "frame/clsResource.h"
#include "nutrientbalance/balance/NutrientColumns.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmGEObjekt.h"
#include "refdata/clsvmHofduenger.h"
#include "refdata/clsvmProdukt.h"
#include "refdata/clsvmProduktBezeichnung.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

namespace {

/// What the farmer entered, from an analysis, goes before the standard content.
std::string content(const std::string& nutrient, const std::string& alias) {
  const std::string standard = "Gehalt_" + nutrient, entered = standard + "_Manuell";
  return "FIRST(IIf(" + entered + " <> 0, " + entered + ", " + standard + ")) AS " + alias + ", ";
}

const std::string transfers =
    "SELECT " + content("NGes", "NgesGehalt") + content("NTot", "NtotGehalt") + content("P", "P2O5Gehalt") +
    content("K", "K2OGehalt") + content("Mg", "MgGehalt") +
    "ObjektID, FIRST(Typ) AS kind, SUM(ZufuhrHofdünger) AS taken, SUM(WegfuhrHofdünger) AS given,"
    " FIRST(Einheit) AS unit, FIRST(AnrechenbarkeitVollmistNgesSB) AS solidShare"
    " FROM vmHofduenger WHERE Betriebsjahr = :year AND Variante = :variant AND ((Typ IN (" +
    literal(Hofduengerart::Guelle, Hofduengerart::Mist) +
    ") AND WegfuhrHofdünger <> 0) OR (Typ = " + literal(Hofduengerart::Produkt) +
    " AND ZufuhrHofdünger <> 0)) AND " + notDeleted("vmHofduenger") + " GROUP BY ObjektID ORDER BY ObjektID";

/// What differs between manure that leaves and manure that comes.
struct Transfer {
  std::string name;
  std::int32_t unit;
  Value quantity;
  double NtotOfUnit;
  const char *descriptionKey, *signKey;
};

Transfer givenAway(const Farm& farm, const Recordset& record) {
  return {clsvmGEObjekt(farm).Bezeichnung(record.text("ObjektID")),
          record.whole("unit"),
          -record.number("given"),
          record.number("NtotGehalt"),
          "308.24",
          "308.16"};
}

/// What is passed on again is taken off.
Transfer takenIn(const Farm& farm, const Recordset& record) {
  constexpr std::int32_t totalNitrogen = 24;
  const std::string product = record.text("ObjektID");
  const double taken = std::max(record.number("taken"), 0.0), given = std::max(record.number("given"), 0.0);
  return {
      clsvmProduktBezeichnung(farm, TBL_BETRIEB).GetBezeichnung(product),
      clsvmProdukt(farm, TBL_BETRIEB).Mengeneinheit(product),
      taken > 0 || given > 0 ? Value(taken - given) : Value(Null),
      clsvmProduktEigenschaft(farm, TBL_BETRIEB).Gehalt(Codefamilie::Produktgehalte, totalNitrogen, product),
      "308.14",
      "308.15"};
}

}  // namespace

Recordset clsSBHofduenger::emptyResult() {
  return {{"ZufuhrBeschreibung", Kind::Text, 100}, {"PlusMinus", Kind::Text, 5},
          {"Produktbezeichnung", Kind::Text, 100}, {"Einheit", Kind::Text, 10},
          {"VollmistTyp", Kind::Text, 10},         {"ZuWegfuhrMenge", Kind::Double},
          {"NgesGehalt_Einheit", Kind::Double},    {"P2O5Gehalt_Einheit", Kind::Double},
          {"K2OGehalt_Einheit", Kind::Double},     {"MgGehalt_Einheit", Kind::Double},
          {"NgesGehalt_Jahr", Kind::Double},       {"P2O5Gehalt_Jahr", Kind::Double},
          {"K2OGehalt_Jahr", Kind::Double},        {"MgGehalt_Jahr", Kind::Double},
          {"NgesVollmist_Jahr", Kind::Double}};
}

void clsSBHofduenger::Berechnen() {
  result_ = emptyResult();
  totals_ = {};
  trap([&] {
    const clsvmEigenschaft codes(farm());
    Totals sum;
    for (Recordset& record : rows(transfers)) {
      const Transfer transfer =
          (record.whole("kind") == Hofduengerart::Produkt ? takenIn : givenAway)(farm(), record);
      const double quantity = valueOr<double>(transfer.quantity);
      const Nutrients contents = nutrientsOf(record, "Nges", "Gehalt"), amounts = contents * quantity;
      const float solidShare = record.single("solidShare");

      result_.AddNew();
      result_["ZufuhrBeschreibung"] = gResource->GetText(transfer.descriptionKey);
      result_["PlusMinus"] = gResource->GetText(transfer.signKey);
      result_["Produktbezeichnung"] = transfer.name;
      result_["Einheit"] = codes.GetText(Codefamilie::Einheiten, transfer.unit, clsvmEigenschaft::Kurztext);
      result_["VollmistTyp"] = toText(solidShare * 100);
      result_["ZuWegfuhrMenge"] = transfer.quantity;
      setNutrients(result_, "Nges", "Gehalt_Einheit", contents);
      setNutrients(result_, "Nges", "Gehalt_Jahr", amounts);
      result_["NgesVollmist_Jahr"] = solidShare * amounts.N;
      result_.Update();

      sum.nutrients += amounts;
      sum.NgesSolid += solidShare * amounts.N;
      sum.Ntot += transfer.NtotOfUnit * quantity;
    }
    totals_ = sum;
  });
}

double clsSBHofduenger::DGVEHofduengerZuWegfuhr() const {
  return manureUnits(NtotGehalt_Jahr(), P2O5Gehalt_JahrA3());
}

}  // namespace vmreport
