/*
 * Works out revenue, costs and margins per hectare from the journal, with one row for each parcel
 * or crop. CloneRS clears the totals and runs Berechnen inside collectRows; Berechnen picks the
 * statement for the chosen form, and addRow turns a grouped row into a result row and adds it to
 * the totals. FormType must be called first, because form_ starts at 0 and Berechnen refuses that.
 * The totals that the getters return are those of the last CloneRS.
 */
#include "fieldregister/usage/clsSRKostenErtraege.h"

#include "fieldregister/usage/JournalDetails.h"

namespace vmreport {

namespace {

const Columns columns = {{"ParzellenName", Kind::Text, 100},   {"KulturenName", Kind::Text, 100},
                         {"ParzellenKulturen", Kind::Integer}, {"Flaeche", Kind::Double},
                         {"ErtraegeHa", Kind::Double},         {"DirektkostenHa", Kind::Double},
                         {"VergleichbarerDBHa", Kind::Double}, {"MaschinenkostenHa", Kind::Double},
                         {"ArbeitskostenHa", Kind::Double},    {"DB2Ha", Kind::Double}};

// These strings are built in the order they are declared, so each must stay below those it uses.
const std::string harvests = literal(Massnahmentyp::Ernte, Massnahmentyp::WeitereErnte);
const std::string earning = harvests + ", " + literal(Massnahmentyp::Direktzahlungen);
const std::string spending =
    literal(Massnahmentyp::Bodenbearbeitung, Massnahmentyp::Saat, Massnahmentyp::Duengung,
            Massnahmentyp::Pflanzenschutz, Massnahmentyp::Diverses);
// A harvest stands in both earning and working: its product lines are revenue, its machine and
// labour lines are costs. Direct payments are missing here, so machine and labour lines under them
// add 0.
const std::string working = spending + ", " + harvests;

/// The amounts of one kind of detail in measures of these types. Null without any detail of that kind.
std::string sumOf(const std::string& kind, const std::string& types) {
  // SUM skips NULL, so lines of another kind leave no trace. A line of the right kind under
  // another type of measure gives 0, which makes the sum a number instead of NULL.
  return "SUM(IIf(detail.InhaltCode = " + kind + ", IIf(measure.Massnahmentyp IN (" + types +
         "), Nz(detail.Menge * detail.Preis, 0), 0), NULL))";
}
const std::string amounts = sumOf(literal(InhaltCode::Produkt), earning) + " AS Ertraege, " +
                            sumOf(literal(InhaltCode::Produkt), spending) + " AS Direktkosten, " +
                            sumOf(literal(InhaltCode::Maschine), working) + " AS Maschinen, " +
                            sumOf(literal(InhaltCode::Arbeit), working) + " AS Arbeit";

// Grouping by the key as well keeps two parcels of the same name and area apart.
const std::string ofParcels =
    "SELECT parcel.Bezeichnung AS Titel, parcel.Fläche AS Flaeche, " + amounts + fromJournalDetails() +
    " GROUP BY parcel.vmParzelleID, parcel.Bezeichnung, parcel.Fläche ORDER BY parcel.vmParzelleID";

/// All the land of a crop counts, also where nothing was recorded.
const std::string areaOfCrop =
    "(SELECT SUM(grown.Fläche) FROM vmGEParzelle AS land"
    " INNER JOIN vmGEParzelleKultur AS grown ON land.vmParzelleID = grown.vmParzelleID"
    " WHERE land.Betriebsjahr = :year AND land.SollIst = :variant AND grown.KulturNr = crop.KulturNr"
    " AND grown.KulturTyp > " +
    literal(KulturTyp::Vorkultur) + " AND " + notDeleted("land") + " AND " + notDeleted("grown") + ")";
// The area comes from a subquery because a sum over the joined details would count the same land
// once for every detail.
const std::string ofCrops = "SELECT " + nameOfCrop("crop") + " AS Titel, " + areaOfCrop + " AS Flaeche, " +
                            amounts + fromJournalDetails() + " GROUP BY crop.KulturNr HAVING " +
                            inCatalogue("crop", "vmKulturbezeichnung", "KulturNr") +
                            " ORDER BY crop.KulturNr";

}  // namespace

Recordset clsSRKostenErtraege::CloneRS() {
  // collectRows traps errors, so after a failure the totals cover just the rows added before it.
  total_ = {};
  marginAfterWork_ = 0;
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsSRKostenErtraege::Berechnen(Recordset& result) {
  if (form_ != ByParcel && form_ != ByCrop)
    throw Error(Error::InvalidArgument, "Costs and revenues are listed by parcel or by crop");
  // The variant given here takes the place of the farm's own, which may be a plan.
  for (const Recordset& sums : rows(form_ == ByParcel ? ofParcels : ofCrops, {{"variant", actualVariant}}))
    addRow(result, sums);
}

void clsSRKostenErtraege::addRow(Recordset& result, const Recordset& sums) {
  const Account account{.area = sums.number("Flaeche"),
                        .revenue = sums.number("Ertraege"),
                        .directCosts = sums.number("Direktkosten"),
                        .machines = sums.number("Maschinen"),
                        .labour = sums.number("Arbeit")};
  const auto perHectare = [&](const char* amount) {
    return sums.has(amount) ? Value(account.perHectare(sums.number(amount))) : Value();
  };
  // With 2 ha, revenue 5000, direct costs 1200, machines 600 and labour 400, the margin is 3800 /
  // 2 = 1900 and DB2Ha is 2800 / 2 = 1400.
  result.Add({{form_ == ByParcel ? "ParzellenName" : "KulturenName", sums["Titel"]},
              {"ParzellenKulturen", form_},
              {"Flaeche", account.area},
              {"ErtraegeHa", perHectare("Ertraege")},
              {"DirektkostenHa", perHectare("Direktkosten")},
              {"VergleichbarerDBHa", account.perHectare(account.margin())},
              {"MaschinenkostenHa", perHectare("Maschinen")},
              {"ArbeitskostenHa", perHectare("Arbeit")},
              {"DB2Ha", account.perHectare(account.marginAfterWork())}});

  // The sums stay unrounded here; the getters round them.
  total_.area += account.area;
  total_.revenue += account.revenue;
  total_.directCosts += account.directCosts;
  total_.machines += account.machines;
  total_.labour += account.labour;
  // This can't be derived from total_. Margin 100.02, machines 10.03 and labour 5.03 give 100.00 -
  // 10.05 - 5.05 = 84.90, while rounding the difference 84.96 would give 84.95.
  marginAfterWork_ +=
      toFiveCentimes(account.margin()) - toFiveCentimes(account.machines) - toFiveCentimes(account.labour);
}

}  // namespace vmreport
