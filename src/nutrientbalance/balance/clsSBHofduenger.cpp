/*
 * Lists the manure that crosses the farm's border and sums its nutrients. One query brings a
 * record for each store or product; depending on its kind, givenAway() or takenIn() turns it into
 * a Transfer with a signed quantity. Berechnen() then treats both alike: contents times quantity
 * gives the amounts, which go into the row and the sums. The sign of the quantity thus decides
 * whether a row raises or lowers the totals.
 */
#include "nutrientbalance/balance/clsSBHofduenger.h"

#include <algorithm>

#include "frame/clsResource.h"
#include "nutrientbalance/livestock/Livestock.h"
#include "refdata/Conditions.h"
#include "refdata/NutrientColumns.h"
#include "refdata/ProductLabel.h"
#include "refdata/clsvmGEObjekt.h"
#include "refdata/clsvmHofduenger.h"
#include "refdata/clsvmProduktEigenschaft.h"

namespace vmreport {

namespace {

// These are the aliases that the query below gives to its columns, not names of the table.
constexpr NutrientColumns recordedContents = {"NgesGehalt", "P2O5Gehalt", "K2OGehalt", "MgGehalt"};
constexpr NutrientColumns ofUnit = {"NgesGehalt_Einheit", "P2O5Gehalt_Einheit", "K2OGehalt_Einheit",
                                    "MgGehalt_Einheit"};
constexpr NutrientColumns ofYear = {"NgesGehalt_Jahr", "P2O5Gehalt_Jahr", "K2OGehalt_Jahr", "MgGehalt_Jahr"};

/// What the farmer entered, from an analysis, goes before the standard content.
std::string content(const std::string& nutrient, const std::string& alias) {
  // An entry of 0 counts as not entered, so the standard content applies then too.
  const std::string standard = "Gehalt_" + nutrient, entered = standard + "_Manuell";
  return "FIRST(IIf(" + entered + " <> 0, " + entered + ", " + standard + ")) AS " + alias + ", ";
}

// Slurry and solid manure count only where some is given away, products only where some is taken
// in. Grouping by ObjektID makes one record of all movements of a store or product; the contents,
// unit and solid share come from one record of the group.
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
  ProductLabel label;
  // Negative for what leaves. Null leaves the cell empty and counts as 0 in the sums.
  Value quantity;
  // Total nitrogen in one unit. It has no column in the result and serves Ntot alone.
  double NtotOfUnit;
  const char *descriptionKey, *signKey;
};

// Turning the sign here makes every amount that follows from the quantity negative too.
Transfer givenAway(const Farm& farm, const Recordset& record) {
  return {{clsvmGEObjekt(farm).Bezeichnung(record.text("ObjektID")), unitText(farm, record.whole("unit"))},
          -record.number("given"),
          record.number("NtotGehalt"),
          "308.24",
          "308.16"};
}

/// What is passed on again is taken off.
Transfer takenIn(const Farm& farm, const Recordset& record) {
  constexpr std::int32_t totalNitrogen = 24;
  const std::string product = record.text("ObjektID");
  // Sums below 0 count as nothing moved. Of 100 taken and 30 given 70 remain, of 20 taken and 50
  // given -30; if both are 0 the quantity is Null.
  const double taken = std::max(record.number("taken"), 0.0), given = std::max(record.number("given"), 0.0);
  return {
      labelOfProduct(farm, TBL_BETRIEB, product), taken > 0 || given > 0 ? Value(taken - given) : Value(Null),
      clsvmProduktEigenschaft(farm, TBL_BETRIEB).Gehalt(Codefamilie::Produktgehalte, totalNitrogen, product),
      "308.14", "308.15"};
}

const Columns columns = Columns{{"ZufuhrBeschreibung", Kind::Text, 100}, {"PlusMinus", Kind::Text, 5},
                                {"Produktbezeichnung", Kind::Text, 100}, {"Einheit", Kind::Text, 10},
                                {"VollmistTyp", Kind::Text, 10},         {"ZuWegfuhrMenge", Kind::Double}} +
                        ofUnit.as(Kind::Double) + ofYear.as(Kind::Double) +
                        Columns{{"NgesVollmist_Jahr", Kind::Double}};

}  // namespace

clsSBHofduenger::clsSBHofduenger(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

// The sums grow in a local variable and are handed over after the last record. An error on the way
// therefore leaves the totals at 0, though rows already finished stay in the result.
void clsSBHofduenger::Berechnen() {
  result_ = Recordset(columns);
  totals_ = {};
  trap([&] {
    Totals sum;
    for (Recordset& record : rows(transfers)) {
      // The query lets three kinds through, so whatever is not a product is slurry or solid manure
      // from the farm.
      const Transfer transfer =
          (record.whole("kind") == Hofduengerart::Produkt ? takenIn : givenAway)(farm(), record);
      const double quantity = valueOr<double>(transfer.quantity);
      const Nutrients contents = recordedContents.read(record), amounts = contents * quantity;
      const float solidShare = record.single("solidShare");

      result_.AddNew();
      result_["ZufuhrBeschreibung"] = gResource->GetText(transfer.descriptionKey);
      result_["PlusMinus"] = gResource->GetText(transfer.signKey);
      result_["Produktbezeichnung"] = transfer.label.name;
      result_["Einheit"] = transfer.label.unit;
      // The share is a fraction and is shown in percent: 0.5 becomes 50.
      result_["VollmistTyp"] = toText(solidShare * 100);
      result_["ZuWegfuhrMenge"] = transfer.quantity;
      ofUnit.write(result_, contents);
      ofYear.write(result_, amounts);
      // The solid part follows the sign of the transfer. If 20 units with 4 kg of Nges each leave
      // and the share is 0.5, the amount is -80 kg and its solid part -40 kg.
      result_["NgesVollmist_Jahr"] = solidShare * amounts.N;
      result_.Update();

      sum.nutrients += amounts;
      sum.NgesSolid += solidShare * amounts.N;
      sum.Ntot += transfer.NtotOfUnit * quantity;
    }
    totals_ = sum;
  });
}

// Counts by total nitrogen and phosphate, not by the Nges that the balance uses.
double clsSBHofduenger::DGVEHofduengerZuWegfuhr() const {
  return manureUnits(NtotGehalt_Jahr(), P2O5Gehalt_JahrA3());
}

}  // namespace vmreport
