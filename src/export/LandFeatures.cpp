/*
 * Writes the areas and production of cost units, the areas of crop groups and the data of single
 * plots. The statements add up areas in hectares, and ares converts them just before they are
 * stored. The cost units take a detour through a map, since several rows can belong to one number;
 * the other two steps write straight from their rows. Each step runs inside Extraction::query.
 */
#include "export/LandFeatures.h"

#include <algorithm>
#include <map>

#include "export/ExportConditions.h"
#include "platform/Text.h"

namespace vmreport {

namespace {

// 1.25 hectares are 125 ares.
Currency ares(const Value& hectares) {
  return toCurrency(toDouble(CCurNZ(hectares)) * 100);
}

/// Catch crops and second crops use land that a main crop has counted already.
const std::string isAdditionalCrop =
    "crop.KulturTyp IN (" + literal(KulturTyp::Zwischenkultur, KulturTyp::Zweitkultur) + ")";

/// A row for each cost unit and crop group; production stands in group 0. Crops without a group are left out.
std::string costUnitsBy(const std::string& group) {
  // Each crop puts its area into one of two columns and 0 into the other, so a single pass can sum
  // both kinds.
  const auto areaIf = [](const std::string& kind) { return "IIF(" + kind + ", crop.Fläche, 0)"; };
  const std::string areas = "SELECT crop.Kostenträger, " + group + " AS Gruppe, " +
                            areaIf(isMainCrop("crop")) + " AS hf, " + areaIf(isAdditionalCrop) +
                            " AS zf, CDBL(0) AS prod" + fromCropsOfKnownKind() + " AND (" +
                            isMainCrop("crop") + " OR " + isAdditionalCrop + ")";
  // The union matches columns by position: cost unit, group, main area, additional area,
  // production. A change to the list of areas has to be made here too.
  const std::string production =
      "SELECT Kostenträger, 0, 0, 0, Produktion FROM vmProdukteverwertung WHERE Betriebsjahr = :year";
  const std::string sums = "SUM(hf) AS Hauptfläche, SUM(zf) AS Zusatzfläche, SUM(prod) AS Produktion";
  // UNION ALL keeps equal rows. A plain UNION would merge two plots that have the same cost unit,
  // group and area, and so lose one area.
  return "SELECT Kostenträger, Gruppe, " + sums + " FROM (" + areas + " UNION ALL " + production +
         ") AS part WHERE Gruppe IS NOT NULL GROUP BY Kostenträger, Gruppe ORDER BY Kostenträger, Gruppe";
}
// With the constant 0 as group, areas and production meet in one row for each cost unit.
const std::string costUnits = costUnitsBy("0");
// MIN picks one group for a crop that belongs to several, so that its area counts once. For a crop
// without a group it gives Null, which the outer statement drops.
const std::string costUnitsByCropGroup = costUnitsBy(
    "(SELECT MIN(s.Elementcode) FROM vmKulturstruktur AS s WHERE s.KulturNr = crop.KulturNr AND s.Typ = " +
    literal(Codefamilie::Kulturgruppen) + " AND " + validInYear("s") + ")");

/// An amount of a cost unit, by crop group.
using ByGroup = std::map<std::int32_t, double>;

double sumOf(const ByGroup& amounts) {
  double sum = 0;
  for (const auto& [group, amount] : amounts) sum += amount;
  return sum;
}

/// Of groups that gave the same, the first: 0.1 + 0.2 is no more than 0.3.
std::int32_t greatestOf(const ByGroup& amounts) {
  const auto amountOf = [](const auto& group) { return toCurrency(group.second); };
  // The map must not be empty, or this would dereference its end. As it is sorted by group, the
  // first of equals is the lowest group number.
  return std::ranges::max_element(amounts, {}, amountOf)->first;
}

// The three maps hold the same groups, because each row read adds to all of them, if only a 0.
struct CostUnit {
  ByGroup mainArea, additionalArea, production;
};

void writeCostUnit(Extraction& run, std::int32_t number, const CostUnit& unit) {
  // Names that hold no number end up below 1 and are left out.
  if (number < 1) return;
  const auto groupOf = [&](const ByGroup& amounts) {
    return run.edition == Edition::From2015 ? toText(greatestOf(amounts)) : "";
  };
  const struct {
    const char* code;
    Currency amount;
    std::string group;
  } figures[] = {{"205_0100_100000", ares(sumOf(unit.mainArea)), groupOf(unit.mainArea)},
                 {"205_0200_100000", ares(sumOf(unit.additionalArea)), groupOf(unit.additionalArea)},
                 {"205_0500_100000", CCurNZ(sumOf(unit.production)), groupOf(unit.production)}};
  // The first figure above 0, in the order main area, additional area, production, lends its group
  // to the cost unit itself.
  const auto* first =
      std::ranges::find_if(figures, [](const auto& figure) { return figure.amount > Currency(); });
  // A cost unit with no such figure gets no feature at all, not even its number.
  if (first == std::end(figures)) return;
  // The number is both value and index. Cost unit 1100 with 2.5 hectares in group 3 and 1 hectare
  // in group 5 gets 1100 with the text "3" here, then 350 ares as its main area; the earlier
  // edition leaves the text blank.
  run.write("205_10900_100000", number, number, first->group);
  for (const auto& [code, amount, group] : figures) run.writePositive(code, amount, number, group);
}

/// The crop groups that the forms have a row for.
const std::string groupsOnForms = "1, 2, 3, 4, 5, 6, 7, 11, 13, 14, 15";
/// A kind of crop has main area from this Wert on.
const std::string lowestMainKind = "3";

/// A crop's place in a group is open-ended where it names no year.
const std::string areasOfCropGroups =
    "SELECT s.Elementcode, SUM(grown.Fläche) AS Hauptfläche FROM (SELECT crop.KulturNr, crop.Fläche" +
    fromCropsOfKnownKind() + " AND " + figureOfCode(Codefamilie::Kulturtypen, "crop.KulturTyp") +
    " >= " + lowestMainKind +
    ") AS grown INNER JOIN (SELECT DISTINCT KulturNr, Elementcode FROM vmKulturstruktur WHERE Typ = " +
    literal(Codefamilie::Kulturgruppen) + " AND Elementcode IN (" + groupsOnForms +
    ") AND :year BETWEEN Nz(GueltigAbJahr, 0) AND Nz(GueltigBisJahr, 9999)) AS s ON grown.KulturNr = s.KulturNr"
    " GROUP BY s.Elementcode ORDER BY s.Elementcode";

const std::string plots =
    "SELECT Grundstueckname, Gemeinde, Kanton, GesamtFlaeche, Vertragsart, Nutzfläche, Steuerwert, Pachtzins"
    " FROM vmGrundstueck WHERE Rechnungsjahr = :year AND " +
    notDeleted("vmGrundstueck");

// These names are stored without a value, so the text is all that the feature says.
std::string nameOrUnknown(const std::string& name) {
  return trim(name).empty() ? "???" : trim(name);
}

}  // namespace

void ExtractKostentraegerFlaechen(Extraction& run) {
  run.query([&] {
    const bool byGroup = run.edition == Edition::From2015;
    std::map<std::int32_t, CostUnit> units;  // by the number that the data pool knows them by
    for (const Recordset& row : run.rows(byGroup ? costUnitsByCropGroup : costUnits)) {
      // Different names can give one number, as "T11" and "T1100" both give 1100. Their amounts
      // are therefore added up, where an assignment would keep only the last row.
      CostUnit& unit = units[costObjectNumber(row.text("Kostenträger"))];
      const std::int32_t group = row.whole("Gruppe");
      unit.mainArea[group] += row.number("Hauptfläche");
      unit.additionalArea[group] += row.number("Zusatzfläche");
      unit.production[group] += row.number("Produktion");
    }
    // Writing waits until all rows are in, since totals and the greatest group need the whole cost
    // unit. The host's progress counts cost units, not rows.
    run.forEach(units, [&](const auto& entry) { writeCostUnit(run, entry.first, entry.second); });
  });
}

void ExtractKulturflaechen(Extraction& run) {
  run.query([&] {
    run.forEach(run.rows(areasOfCropGroups), [&](const Recordset& group) {
      // Group 3 goes to row 100030 and group 15 to row 100150. Row 100000 itself holds the figures
      // of the single cost units.
      const std::int32_t rowOfForm = 100000 + 10 * group.whole("Elementcode");
      run.writePositive("205_0100_" + toText(rowOfForm), ares(group["Hauptfläche"]));
    });
  });
}

void ExtractGrundstuecke(Extraction& run) {
  run.query([&] {
    std::int32_t index = 0;
    run.forEach(run.rows(plots), [&](const Recordset& plot) {
      // Each plot takes one number, which ties its features together.
      ++index;
      if (run.edition == Edition::From2015)
        run.write("1140_10800_100000", Null, index, nameOrUnknown(plot.text("Grundstueckname")));
      // Written for each plot in both editions, so a plot appears even if none of the figures
      // below is above 0.
      run.write("1140_10100_100000", Null, index, nameOrUnknown(plot.text("Gemeinde")));
      run.writePositive("1140_10200_100000", CLngNZ(plot["Kanton"]), index);
      run.writePositive("1140_10300_100000", CLngNZ(plot["Vertragsart"]), index);
      run.writePositive("1140_10400_100000", ares(plot["GesamtFlaeche"]), index);
      run.writePositive("1140_10500_100000", CCurNZ(plot["Steuerwert"]), index);
      run.writePositive("1140_10600_100000", ares(plot["Nutzfläche"]), index);
      run.writePositive("1140_10700_100000", CCurNZ(plot["Pachtzins"]), index);
    });
  });
}

}  // namespace vmreport
