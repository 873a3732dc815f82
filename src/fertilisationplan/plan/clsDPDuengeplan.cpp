/*
 * Builds the fertilisation plan of the selected main crops: a row for each line of a crop's plan,
 * and beside it a table of the crops that stood there earlier. CloneRS() starts Berechnen(), which
 * empties the second table and lets list() go through the crops. For each crop clsDPDuengeplanSub
 * supplies lines and figures, addEarlierCrops() fills the second table and returns the kinds, and
 * writeLine() and writeTotals() complete the rows. ParzellenKulturID ties the two tables together.
 */
#include "fertilisationplan/plan/clsDPDuengeplan.h"

#include "fertilisationplan/plan/PlanLines.h"
#include "fertilisationplan/plan/clsDPDuengeplanSub.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "land/ParcelCrops.h"
#include "land/clsVorkultur.h"
#include "land/clsZwischenkultur.h"
#include "refdata/CodeTable.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

// Filled by writeTotals() for three kinds of need and for manure; in other rows they stay empty.
constexpr NutrientColumns totals = {"TotalNWert", "TotalP2O5Wert", "TotalK2OWert", "TotalMgWert"};

// A field that list(), writeLine() or writeTotals() writes needs its column here. The supply
// classes come from supplyClassColumns(), so they have the same names as in the soil analysis.
const Columns planColumns = Columns{{"ParzellenID", Kind::Text, 50},
                                    {"ParzellenName", Kind::Text, 50},
                                    {"ParzellenKulturID", Kind::Text, 50},
                                    {"KulturName", Kind::Text, 100},
                                    {"VKulturName", Kind::Text, 100},
                                    {"ZWKulturName", Kind::Text, 100},
                                    {"KulturSorte", Kind::Text, 50},
                                    {"VKulturSorte", Kind::Text, 50},
                                    {"ZWKulturSorte", Kind::Text, 50},
                                    {"Duengereinschraenkung", Kind::Text, 50},
                                    {"Bodenart", Kind::Text, 100},
                                    {"pHWert", Kind::Text, 50},
                                    {"Humusgehalt", Kind::Text, 50},
                                    {"DuengerEinheit", Kind::Text, 10},
                                    {"DuengerEinheitproha", Kind::Text, 10},
                                    {"DuengerEinheitParz", Kind::Text, 10},
                                    {"ZeilenBeschreibungen", Kind::Text, 100},
                                    {"HofduengerAufKultur", Kind::Text, 100},
                                    {"VergaerproduktAufKultur", Kind::Text, 100},
                                    {"Bemerkungen", Kind::Text, 255},
                                    {"Beratername", Kind::Text, 100}} +
                            supplyClassColumns() +
                            Columns{{"AnalysemethodeBeschreibung", Kind::Text, 100},
                                    {"Kulturtyp", Kind::Long},
                                    {"AnalyseJahr", Kind::Long},
                                    {"BereichsID", Kind::Long},
                                    {"SubBereichsID", Kind::Long},
                                    {"VKulturErtrag", Kind::Long},
                                    {"ZWKulturErtrag", Kind::Long},
                                    {"KulturErtrag", Kind::Long},
                                    {"DuengereinschraenkungCode", Kind::Long},
                                    {"VKulturtyp", Kind::Long},
                                    {"ZWKulturtyp", Kind::Long},
                                    {"Parzellenflaeche", Kind::Single},
                                    {"Kulturflaeche", Kind::Single},
                                    {"VKulturflaeche", Kind::Single},
                                    {"ZWKulturflaeche", Kind::Single},
                                    {"KorrekturP", Kind::Single},
                                    {"KorrekturK", Kind::Single},
                                    {"KorrekturMg", Kind::Single},
                                    {"Tongehalt", Kind::Single},
                                    {"pH", Kind::Single},
                                    {"Humus", Kind::Single},
                                    {"AnalysegehaltP", Kind::Double},
                                    {"AnalysegehaltK", Kind::Double},
                                    {"AnalysegehaltMg", Kind::Double},
                                    {"Menge_ha", Kind::Double},
                                    {"Menge_Parz", Kind::Double}} +
                            planContents.as(Kind::Double) + planValues.as(Kind::Double) +
                            totals.as(Kind::Double);

// A row describes either a previous crop or a catch crop, so one group of fields stays empty.
const Columns earlierColumns = {{"ParzellenKulturID", Kind::Text, 50}, {"VKulturName", Kind::Text, 50},
                                {"VKulturSorte", Kind::Text, 50},      {"VKulturflaeche", Kind::Single},
                                {"VKulturErtrag", Kind::Long},         {"ZWKulturName", Kind::Text, 50},
                                {"ZWKulturSorte", Kind::Text, 50},     {"ZWKulturflaeche", Kind::Single},
                                {"ZWKulturErtrag", Kind::Long}};

// What a row takes unchanged from the soil analysis, or from a stored line.
constexpr const char* soilFields[] = {"AnalyseJahr",
                                      "AnalysemethodeBeschreibung",
                                      "Bodenart",
                                      "Tongehalt",
                                      "pH",
                                      "pHWert",
                                      "Humus",
                                      "Humusgehalt",
                                      "AnalysegehaltP",
                                      "AnalysegehaltK",
                                      "AnalysegehaltMg",
                                      "KorrekturP",
                                      "KorrekturK",
                                      "KorrekturMg",
                                      "VersorgungsklasseP",
                                      "VersorgungsklasseK",
                                      "VersorgungsklasseMg",
                                      "VersorgungsklasseBeschreibungP",
                                      "VersorgungsklasseBeschreibungK",
                                      "VersorgungsklasseBeschreibungMg"};
// Copied for all rows but the soil analysis. SubBereichsID is among them, so a soil row leaves
// that column empty.
constexpr const char* lineFields[] = {"AnalyseJahr",        "SubBereichsID",       "ZeilenBeschreibungen",
                                      "Bemerkungen",        "DuengerEinheit",      "DuengerEinheitproha",
                                      "DuengerEinheitParz", "HofduengerAufKultur", "VergaerproduktAufKultur"};

/// A crop whose plan is stored in parts stands once, with the lines of all.
constexpr auto withPlan =
    "INNER JOIN (SELECT DISTINCT vmGEParzelleKulturID FROM vmVerteilungDuengemittel) AS planned"
    " ON crop.vmGEParzelleKulturID = planned.vmGEParzelleKulturID";

void writeLine(Recordset& plan, const Recordset& line) {
  const std::int32_t area = line.whole("BereichsID");
  plan["BereichsID"] = area;
  // Soil rows carry analysis results and no texts or units of a line, hence the two field lists.
  if (area == Planbereich::Bodenanalyse) {
    for (const char* field : soilFields) plan[field] = line[field];
  } else {
    for (const char* field : lineFields) plan[field] = line[field];
  }
  plan["Menge_ha"] = line.number("Mengeha");
  // The area comes from the line itself, not from the crop. At 30 units per hectare on 2.5 ha the
  // parcel gets 75.
  plan["Menge_Parz"] = line.number("Flaeche") * line.number("Mengeha");
  planValues.write(plan, planValues.read(line));
  // Needs and norms have no fertiliser behind them, so their content fields stay empty rather than
  // 0.
  if (Planbereich::isSupply(area)) planContents.write(plan, planContents.read(line));
}

/// Beside manure stands what is still needed after all of it; less than nothing where it brings too much.
void writeTotals(Recordset& plan, std::int32_t area, const clsDPDuengeplanSub::Figures& figures) {
  // At most one of these tests applies to a row. With a total need of 120 N and 80 from manure,
  // every manure row of the crop shows 40; with 150 from manure it shows -30.
  if (area == Planbereich::BedarfKorrigiert) totals.write(plan, figures.correctedNeed);
  if (area == Planbereich::Totalbedarf) totals.write(plan, figures.totalNeed);
  if (area == Planbereich::Hofduenger) totals.write(plan, figures.totalNeed - figures.manure);
  if (area == Planbereich::Restbedarf) totals.write(plan, figures.remainingNeed);
}

}  // namespace

// The second table has its columns from the start, even before Berechnen() has run.
clsDPDuengeplan::clsDPDuengeplan(Farm farm) : FarmReader(std::move(farm)), earlierCrops_(earlierColumns) {}

void clsDPDuengeplan::Berechnen() {
  // addEarlierCrops() only appends to this table, so without a fresh one a repeated calculation
  // would hold each earlier crop twice.
  earlierCrops_ = Recordset(earlierColumns);
  plan_ = collectRows(planColumns, [&](Recordset& plan) { list(plan); });
}

Recordset clsDPDuengeplan::CloneRS() {
  // Each call calculates anew, so a selection changed since the last one takes effect.
  Berechnen();
  return plan_.Clone();
}

void clsDPDuengeplan::list(Recordset& plan) {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  const CodeTable codes(farm());
  // One object serves all crops. Both IDs are set before its CloneRS(), and its figures() are read
  // within the same pass, before the next crop is set.
  clsDPDuengeplanSub cropPlan(farm());
  // A catch crop has no plan of its own: it is part of that of the main crop after it.
  for (Recordset& crop : selectedParcelCrops(farm(), KulturTyp::Hauptkultur, selection_, withPlan)) {
    cropPlan.ParzellenID(crop.text("ParzellenID"));
    cropPlan.ParzellenKulturID(crop.text("ParzellenKulturID"));
    Recordset lines = cropPlan.CloneRS();
    // Lines of unknown area are dropped before the test for emptiness, so a crop with nothing else
    // gets no row.
    lines.Filter("BereichsID <> :unknown", {{"unknown", Planbereich::Unbekannt}});
    if (lines.Eof()) continue;

    // Comes after that test, so the second table holds no earlier crops for a main crop that is
    // missing from the plan.
    const EarlierKinds earlier = addEarlierCrops(crop.text("ParzellenKulturID"));
    const std::int32_t restriction = crop.whole("Düngebeschränkung");
    // These values are the same in all rows of the crop and are worked out once, before the loop
    // over its lines. A crop with six lines yields six rows that repeat them, so each row is
    // complete in itself.
    const std::pair<std::string_view, Value> ofCrop[] = {
        {"ParzellenID", crop["ParzellenID"]},
        {"ParzellenName", crop["Parzellenname"]},
        {"Parzellenflaeche", crop.number("Parzellenflaeche")},
        {"DuengereinschraenkungCode", restriction},
        {"Duengereinschraenkung", codes.text(Codefamilie::Duengeeinschraenkungen, restriction)},
        {"ParzellenKulturID", crop["ParzellenKulturID"]},
        {"KulturName", crop["Kulturname"]},
        {"KulturSorte", varietyOf(farm(), crop)},
        {"Kulturtyp", crop["KulturTyp"]},
        {"Kulturflaeche", crop.number("Kulturflaeche")},
        {"KulturErtrag", crop.number("Feldertrag")},
        {"VKulturtyp", earlier.previous},
        {"ZWKulturtyp", earlier.catchCrop},
        {"Beratername", adviser}};
    for (Recordset& line : lines) {
      // The row must be begun first, since the writes below go to the current record.
      plan.AddNew();
      for (const auto& [field, value] : ofCrop) plan[field] = value;
      writeLine(plan, line);
      writeTotals(plan, line.whole("BereichsID"), cropPlan.figures());
    }
  }
}

// Appends the earlier crops of a main crop to the second table and returns their kinds for the
// plan's rows. Two previous crops and one catch crop make three records, all with the ID of the
// main crop. Without any, nothing is added, but the kinds are still returned.
clsDPDuengeplan::EarlierKinds clsDPDuengeplan::addEarlierCrops(const std::string& mainCrop) {
  clsVorkultur previous(farm());
  previous.ObjektID(mainCrop);
  for (Recordset& crop : previous.CloneRSVorkulturen()) {
    earlierCrops_.Add({{"ParzellenKulturID", mainCrop},
                       {"VKulturName", crop["VorkulturName"]},
                       {"VKulturSorte", crop["VorkulturSorte"]},
                       {"VKulturflaeche", crop["VorkulturFlaeche"]},
                       {"VKulturErtrag", crop["VorkulturErtrag"]}});
  }
  // Catch crops get records of their own instead of joining those above, as their number may
  // differ from that of the previous crops.
  clsZwischenkultur catchCrops(farm());
  catchCrops.ObjektID(mainCrop);
  for (Recordset& crop : catchCrops.CloneRSZwischenkulturen()) {
    earlierCrops_.Add({{"ParzellenKulturID", mainCrop},
                       {"ZWKulturName", crop["ZwischenkulturName"]},
                       {"ZWKulturSorte", crop["ZwischenkulturSorte"]},
                       {"ZWKulturflaeche", crop["ZwischenkulturFlaeche"]},
                       {"ZWKulturErtrag", crop["ZwischenkulturErtrag"]}});
  }
  // Both kinds are single values for the main crop, however many crops were listed; list() writes
  // them as VKulturtyp and ZWKulturtyp.
  return {previous.VorKulturTyp(), catchCrops.ZwischenKulturTyp()};
}

}  // namespace vmreport
