/*
 * Sets the farm's stock of each manure against what the plan does with it. For every manure, list
 * writes name and units, then the quantities spread through writeUse, the contents through
 * writeContents, and last the nitrogen. The quantities come from the distribution tables by way of
 * Verwendung, while the available nitrogen comes from the plan lines by way of
 * clsvmVerteilungDmittel. A running nitrogen sum is carried through the loop, so the cumulated
 * columns depend on the order of the rows.
 */
#include "fertilisationplan/lists/clsDPHofduenger.h"

#include "fertilisationplan/lists/clsvmVerteilungDmittel.h"
#include "fertilisationplan/plan/Fertilisers.h"
#include "fertilisationplan/plan/PlanLines.h"
#include "frame/Rounding.h"
#include "refdata/Conditions.h"
#include "refdata/ProductLabel.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmHofduenger.h"

namespace vmreport {

namespace {

const Columns columns = {{"HofduengerBezeichnung", Kind::Text, 100},
                         {"Gehaltseinheit", Kind::Text, 10},
                         {"Mengeneinheit", Kind::Text, 10},
                         {"Beratername", Kind::Text, 100},
                         {"VerfuegbareJahresmenge", Kind::Long},
                         {"VerwendetZK", Kind::Long},
                         {"VerwendetZKProzent", Kind::Long},
                         {"VerwendetK", Kind::Long},
                         {"VerwendetKProzent", Kind::Long},
                         {"Nges", Kind::Single},
                         {"NverfHK", Kind::Single},
                         {"NverfFB", Kind::Single},
                         {"P2O5", Kind::Single},
                         {"K2O", Kind::Single},
                         {"Mg", Kind::Single},
                         {"Ca", Kind::Single},
                         {"OS", Kind::Single},
                         {"VerfuegbarkeitNtot", Kind::Single},
                         {"VerfuegbarkeitNverf", Kind::Single},
                         {"VerfuegbarkeitNverfProzent", Kind::Single},
                         {"GesamtVerfuegbarkeitNtot", Kind::Single},
                         {"GesamtVerfuegbarkeitNverf", Kind::Single},
                         {"GesamtVerfuegbarkeitNverfProzent", Kind::Single}};

/// The crops to which only the plans of deleted ones give the manure. They get none.
const std::string onlyFromDeleted = "SELECT " + receiverOfLine() + " FROM " + linesWithHead() +
                                    " WHERE line.TypID = :manure GROUP BY " + receiverOfLine() +
                                    " HAVING MAX(IIf(" + isInForce() + ", 1, 0)) = 0";

// Builds the query for one of two distribution tables, which differ here just in their name and
// the column that holds the manure's key. Names cannot be bound as parameters, so they are joined
// into the text; the values stay parameters.
std::string quantitySpread(const std::string& table, const std::string& key) {
  const auto on = [](const std::string& kindOfCrop) {
    // The IIf adds 0 for a crop of another kind, so one pass yields both sums. 20 per hectare on 2
    // ha of catch crop and 30 on 3 ha of a main crop give 40 and 90.
    return "SUM(IIf(crop.KulturTyp " + kindOfCrop + ", spread.Menge * crop.Fläche, 0))";
  };
  const std::string catchCrop = literal(KulturTyp::Zwischenkultur);
  // Zwischenkultur is the dividing code: equal goes to VerwendetZK, greater to VerwendetK, and a
  // lower code counts in neither.
  return "SELECT " + on("= " + catchCrop) + " AS VerwendetZK, " + on("> " + catchCrop) +
         " AS VerwendetK FROM " + table +
         " AS spread INNER JOIN vmGEParzelleKultur AS crop ON spread.ParzelleKulturID = crop.vmGEParzelleKulturID"
         " WHERE spread." +
         key + " = :manure AND spread.Betriebsjahr = :year AND spread.Variante = :variant AND " +
         notDeleted("crop") + " AND " + notOnDeletedParcel("crop") + " AND spread.ParzelleKulturID NOT IN (" +
         onlyFromDeleted + ")";
}
// Both queries must stay below onlyFromDeleted. Constants of one source file are initialised from
// top to bottom, and quantitySpread reads that text while these are being built.
const std::string manureSpread = quantitySpread("vmHofduengerVerteilung", "ObjektID");
const std::string digestateSpread = quantitySpread("vmVergaerungsprodukteVerteilung", "ProduktID");

// Without a stock the share is 0 instead of a division by zero. 30 of 120 gives 25.
double percentOf(double part, double whole) {
  return whole > 0 ? part * 100 / whole : 0;
}

/// Kilograms in the manure as the animals leave it, and what the crops get of them.
struct Nitrogen {
  double total = 0, available = 0;

  // The prefix selects the group of columns, so the same code writes the manure's own figures and
  // the running sums. The percentage is worked out from the two amounts held here.
  void write(Recordset& result, const std::string& prefix) const {
    result[prefix + "Ntot"] = total;
    result[prefix + "Nverf"] = available;
    result[prefix + "NverfProzent"] = percentOf(available, total);
  }
};

void writeContents(Recordset& result, const Recordset& manure) {
  const double nitrogen = manure.number("NgesGehalt");
  result["Nges"] = nitrogen;
  // A manure of a kind not named here leaves NverfHK and NverfFB unset.
  switch (manure.whole("Typ")) {
    case Hofduengerart::Guelle:
    case Hofduengerart::Mist:
    case Hofduengerart::Produkt:
      // The share is applied as a factor, without dividing by 100: 0.6 of a total of 5 gives 3.
      result["NverfHK"] = manure.number("ProzentAckerbau") * nitrogen;
      result["NverfFB"] = manure.number("ProzentFutterbau") * nitrogen;
      break;
    case Hofduengerart::Vergaerungsprodukt:
      // Digestate has one available content, which serves for both arable and fodder crops.
      result["NverfHK"] = result["NverfFB"] = manure.number("NverfGehalt");
  }
  for (const std::string content : {"P2O5", "K2O", "Mg", "Ca", "OS"})
    result[content] = manure.number(content + "Gehalt");
}

}  // namespace

void clsDPHofduenger::Berechnen() {
  result_ = collectRows(columns, [&](Recordset& result) { list(result); });
}

Recordset clsDPHofduenger::CloneRS() {
  Berechnen();
  return result_.Clone();
}

void clsDPHofduenger::list(Recordset& result) const {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  const Fertilisers fertilisers(farm());
  const std::string kilograms = unitText(farm(), Einheit::Kilogramm);
  clsvmVerteilungDmittel plan(farm());
  Nitrogen soFar;

  for (Recordset& manure : clsvmHofduenger(farm()).CloneRS()) {
    const std::string id = manure.text("ObjektID");
    const std::int32_t kind = manure.whole("Typ");
    // Digestate has a lookup of its own; the other kinds are found by kind, key and unit together.
    const Fertiliser named = kind == Hofduengerart::Vergaerungsprodukt
                                 ? fertilisers.digestate(id)
                                 : fertilisers.manureOfKind(kind, id, manure.whole("Einheit"));
    result.AddNew();
    if (named.name) result["HofduengerBezeichnung"] = *named.name;
    result["Mengeneinheit"] = named.unit.value_or("");
    result["Gehaltseinheit"] = kilograms + "/" + named.unit.value_or("");
    result["Beratername"] = adviser;
    writeUse(result, manure);
    writeContents(result, manure);

    // Setting the key runs the whole computation for this manure, so NVerfWert must be read after
    // it and before the next key is set.
    plan.ObjektID(id);
    const Nitrogen own = {manure.number("NtotGehalt") * manure.number("Menge"), plan.NVerfWert()};
    // Added before writing, so that a row's cumulated figures include the row itself. With 100
    // available of 400 and then 100 of 200, the second row shows 200 of 600, or 33.3 percent, and
    // not the mean of 25 and 50.
    soFar.total += own.total;
    soFar.available += own.available;
    own.write(result, "Verfuegbarkeit");
    soFar.write(result, "GesamtVerfuegbarkeit");
  }
}

void clsDPHofduenger::writeUse(Recordset& result, const Recordset& manure) const {
  result["VerfuegbareJahresmenge"] = manure.number("Menge");
  const Record use = Verwendung(manure);
  for (const std::string field : {"VerwendetZK", "VerwendetK"}) {
    result[field] = roundQuantity(use.number(field));
    // The share is taken from the unrounded use: 60.5 of 121 is listed as 60, the even neighbour,
    // but still as 50 percent.
    result[field + "Prozent"] = roundQuantity(percentOf(use.number(field), manure.number("Menge")));
  }
}

/// What the plan spreads of the manure on catch crops, and on all others but previous crops.
Record clsDPHofduenger::Verwendung(const Recordset& manure) const {
  const std::int32_t kind = manure.whole("Typ");
  // Kinds beyond digestate are not looked up in either table and give an empty record.
  if (kind > Hofduengerart::Vergaerungsprodukt) return {};
  return record(kind == Hofduengerart::Vergaerungsprodukt ? digestateSpread : manureSpread,
                {{"manure", key(manure.text("ObjektID"))}});
}

}  // namespace vmreport
