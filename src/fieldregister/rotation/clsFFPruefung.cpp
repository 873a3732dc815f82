/*
 * Runs all crop groups of a farm, adds count and verdict columns to their rows and derives the
 * overall verdict on the rotation. Each rowsOf() first has its group compute itself through
 * CloneRS() and then questions the same object row by row. The arable groups stay alive
 * afterwards, because countCrops() and the limit checks read the figures left by that run. An
 * error watch spans the whole calculation.
 */
#include "fieldregister/rotation/clsFFPruefung.h"

#include <functional>

#include "fieldregister/rotation/clsFFBrache.h"
#include "fieldregister/rotation/clsFFFreilandgemuese.h"
#include "fieldregister/rotation/clsFFGetreide.h"
#include "fieldregister/rotation/clsFFHackfruechte.h"
#include "fieldregister/rotation/clsFFKunstwiesen.h"
#include "fieldregister/rotation/clsFFMaisanbau.h"
#include "fieldregister/rotation/clsFFNichtAufgefuehrte.h"
#include "fieldregister/rotation/clsFFOhneAckerbau.h"
#include "frame/clsResource.h"
#include "land/clsFlaechen.h"
#include "platform/Limits.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

/// A farm with more than 3 ha of open arable land needs a rotation of at least four crops.
constexpr double freeHectares = 3;
// Compared with a sum that may hold fractions, so 3.5 crops are not enough.
constexpr double requiredCrops = 4;

/// From 2020 on pasture for pigs may hold a third of the agricultural area; it is judged from 10 % on.
constexpr std::int16_t limitedSince = 2020;
constexpr double limitPercent = 33;
// Below this share the limit is still shown in the row, but no verdict is given.
constexpr double judgedFromPercent = 10;

// Asks only whether there is a main crop at all; one row is enough.
const std::string anyMainCrop = "SELECT TOP 1 crop.KulturNr" + fromMainCrops();

std::string verdict(bool met) {
  return gResource->GetText(met ? "302.14" : "302.15");
}

/// The rows with more columns, which `complete` writes.
Recordset extended(Recordset rows, const Columns& more, const std::function<void(Recordset& row)>& complete) {
  // The old columns come first and are copied before `complete` runs, so that it can read the
  // codes from the same row it writes to.
  return collectRows(rows.columns() + more, [&](Recordset& result) {
    for (Recordset& row : rows) {
      result.AddNew();
      for (const Column& column : row.columns()) result[column.name] = row[column.name];
      complete(result);
    }
  });
}

const Column counted{"AnzahlKulturen", Kind::Double};

Recordset rowsOf(clsFFGetreide& cereals) {
  const Columns more = {
      counted, {"WeizenDinkelEmmerErfuellt", Kind::Text}, {"GetreideohneHaferErfuellt", Kind::Text}};
  // CloneRS() recomputes the group before the first row is completed; the calls on `cereals`
  // inside the lambda rely on that order.
  return extended(cereals.CloneRS(), more, [&](Recordset& row) {
    const std::int32_t group = row.whole("WeizenDinkelEmmerCode"), all = row.whole("GetreideohneHaferCode");
    row["AnzahlKulturen"] = cereals.AnzahlKulturen(row.whole("WeizenCode"), group, all);
    row["WeizenDinkelEmmerErfuellt"] = cereals.GruppenBedingungErfuellt(group);
    row["GetreideohneHaferErfuellt"] = cereals.GruppenBedingungErfuellt(all);
  });
}

Recordset rowsOf(clsFFHackfruechte& rootCrops) {
  const Columns more = {counted, {"RapsErfuellt", Kind::Text}, {"MaisErfuellt", Kind::Text}};
  return extended(rootCrops.CloneRS(), more, [&](Recordset& row) {
    const std::int32_t rape = row.whole("RapsCode"), maize = row.whole("MaisCode");
    // The arguments go by rape first and maize second, and both are 32-bit integers, so a swap
    // would compile unnoticed.
    row["AnzahlKulturen"] = rootCrops.AnzahlKulturen(rape, maize);
    row["RapsErfuellt"] = rootCrops.GruppenBedingungErfuellt(rape);
    row["MaisErfuellt"] = rootCrops.GruppenBedingungErfuellt(maize);
  });
}

/// A hem and a flower strip count as one crop, on the row of the strip.
Value countOf(const clsFFBrache& fallow, std::int32_t crop) {
  // With both crops present, the hem's row gets Null and the strip's row the joint count; with one
  // alone, its own row has the count.
  if (crop == Kulturnummer::SaumAufAckerflaeche && fallow.BluehstreifenVorhanden()) return Null;
  if (crop == Kulturnummer::Bluehstreifen && fallow.SaumAufAckerflaecheVorhanden())
    return fallow.AnzahlKulturenSaumUndBluehstreifen();
  return fallow.AnzahlKulturen(crop);
}

Recordset rowsOf(clsFFBrache& fallow, std::int16_t year, double agriculturalArea) {
  const Columns more = {
      counted, {"ProzentOLNSollwert", Kind::Double}, {"haOLN", Kind::Double}, {"AnteilErfuellt", Kind::Text}};
  return extended(fallow.CloneRS(), more, [&](Recordset& row) {
    const std::int32_t crop = row.whole("KulturNr");
    row["AnzahlKulturen"] = countOf(fallow, crop);
    // Other crops, and years before 2020, leave the three limit columns unset.
    if (crop != Kulturnummer::Schweineweide || year < limitedSince) return;
    row["ProzentOLNSollwert"] = limitPercent;
    row["haOLN"] = agriculturalArea * limitPercent / 100;
    // Without agricultural area there is no share to work out; the limit of 0 ha is already
    // written.
    if (agriculturalArea == 0) return;
    const double share = row.number("Kulturflaeche") * 100 / agriculturalArea;
    // On 50 ha the limit is 16.5 ha. Pasture of 4 ha is 8 percent and gets no verdict, 10 ha is 20
    // percent and passes, 20 ha is 40 percent and fails.
    if (reaches(share, judgedFromPercent)) row["AnteilErfuellt"] = verdict(!exceeds(share, limitPercent));
  });
}

Recordset rowsOf(clsFFNichtAufgefuehrte& others) {
  return extended(others.CloneRS(), {counted}, [&](Recordset& row) {
    row["AnzahlKulturen"] = others.AnzahlKulturen(row.whole("KulturNr"));
  });
}

Recordset rowsOf(clsFFGruppenzahl& group) {
  // Each row repeats the count of the whole group, so the column must not be added up over the
  // rows.
  return extended(group.CloneRS(), {counted},
                  [&](Recordset& row) { row["AnzahlKulturen"] = group.AnzahlKulturen(); });
}

Recordset rowsOf(clsFFMaisanbau& maize) {
  const Columns more = {{"GesamtFlaeche", Kind::Double}, {"GewichtetesMittel", Kind::Double}};
  // The total and the mean belong to the farm, not to the form, and are the same in each row.
  return extended(maize.CloneRS(), more, [&](Recordset& row) {
    row["GesamtFlaeche"] = maize.GesamtFlaeche();
    row["GewichtetesMittel"] = maize.GewichtetesMittel();
  });
}

/// How many crops the rotation has. Those below 10 % of the arable area count together.
template <class... Groups>
double countCrops(const Groups&... groups) {
  // The small shares are added up before the rule is applied: kinds at 4 and 5 percent from
  // different groups enter it as 9 percent, not as two separate counts.
  clsFFAnzahlKulturen smallCrops;
  smallCrops.SpezialfallTyp(clsFFAnzahlKulturen::KleineAnbauflaechen);
  smallCrops.AnteilAF((groups.AnteilKulturenUnter10() + ...));
  return (groups.AnzahlKulturenUeber10() + ...) + smallCrops.AnzahlKulturen();
}

}  // namespace

clsFFPruefung::Ergebnis clsFFPruefung::Berechnen() const {
  // Has to stand before the first calculation, since the verdict below depends on whether anything
  // failed after this point.
  const ErrorWatch errors;
  Ergebnis result;

  const auto areas = computed<clsFlaechen>(farm());
  result.OAFlaeche = areas.OAFlaeche();
  result.AKFlaeche = areas.AKFlaeche();
  result.LNFlaeche = areas.LNFlaeche();
  result.SKFlaeche = areas.SKFlaeche();
  result.DFlaeche = areas.DFlaeche();

  // These groups are named objects because they are questioned again after their rows are made.
  // The groups outside the arable land are needed for their lists alone and stay temporaries.
  clsFFGetreide cereals(farm());
  clsFFHackfruechte rootCrops(farm());
  clsFFBrache fallow(farm());
  clsFFFreilandgemuese vegetables(farm());
  clsFFNichtAufgefuehrte others(farm());
  clsFFKunstwiesen leys(farm());
  clsFFMaisanbau maize(farm());
  result.Getreide = rowsOf(cereals);
  result.Hackfruechte = rowsOf(rootCrops);
  // Needs the agricultural area, so the areas must be read before this.
  result.Brache = rowsOf(fallow, year(), result.LNFlaeche);
  result.Freilandgemuese = rowsOf(vegetables);
  result.NichtAufgefuehrte = rowsOf(others);
  result.Kunstwiesen = rowsOf(leys);
  result.Naturwiesen = clsFFNaturwiesen(farm()).CloneRS();
  result.Dauerkulturen = clsFFDauerkulturen(farm()).CloneRS();
  result.geschuetztenAnbau = clsFFgeschuetztenAnbau(farm()).CloneRS();
  result.Hecken = clsFFHecken(farm()).CloneRS();
  result.Maisanbau = rowsOf(maize);
  // Must follow the rowsOf() calls: until then the groups have not been computed and their counts
  // and shares are still 0.
  result.AnzahlKulturen = countCrops(rootCrops, cereals, fallow, vegetables, leys, others);

  const bool hasCrops = finds(anyMainCrop);
  const bool needsRotation = exceeds(result.OAFlaeche, freeHectares);
  // Enough crops do not make up for a broken limit, nor the other way round. Up to 3 ha of open
  // arable land this result has no influence.
  const bool rotates =
      cereals.BedingungErfuellt() && rootCrops.BedingungErfuellt() && result.AnzahlKulturen >= requiredCrops;
  // Errors are checked first, since a failed query could otherwise pass for a farm without crops
  // and leave the verdict missing. With 5 ha of open land and 3.5 crops the verdict is negative;
  // with 2 ha it is positive whatever the crops.
  if (errors.trapped())
    result.Erfuellt = verdict(false);
  else if (hasCrops)
    result.Erfuellt = verdict(!needsRotation || rotates);
  return result;
}

}  // namespace vmreport
