/*
 * Lists the parcel crops together with figures of the whole crop and the whole farm. The work
 * takes two passes over the same records: cropsOf first gathers area, harvest and marks by crop
 * number and kind, then Berechnen writes a row per parcel crop and looks its group up again. The
 * first pass must be complete before the first row is written, because even that row shows the
 * crop's final totals. CloneRS starts the computation and resets the total area that
 * DPGesamtKulturflaeche reports.
 */
#include "fertilisationplan/lists/clsDPKulturen.h"

#include <map>

#include "land/ParcelCrops.h"
#include "land/clsFlaechen.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmBetrieb.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

const Columns columns = {{"ParzellenID", Kind::Text, 50},
                         {"ParzellenKulturID", Kind::Text, 50},
                         {"ParzellenName", Kind::Text, 50},
                         {"KulturTyp", Kind::Text, 50},
                         {"KulturName", Kind::Text, 100},
                         {"KulturSorte", Kind::Text, 50},
                         {"NotDF_LN_Code", Kind::Text, 5},
                         {"Beratername", Kind::Text, 100},
                         {"KulturNr", Kind::Long},
                         {"Kulturflaeche", Kind::Single},
                         {"KulturErtrag", Kind::Long},
                         {"GewichteteErtragKultur", Kind::Single},
                         {"GesamtflaecheKultur", Kind::Single},
                         {"ProzentAckerflaeche", Kind::Single},
                         {"Ackerflaeche", Kind::Single},
                         {"DuengbareFlaeche", Kind::Single},
                         {"ProzentDuengbareFlaeche", Kind::Single},
                         {"LN", Kind::Single}};

/// The catalogue says as which kinds a crop may be grown, and where each stands in the list.
const std::string listedCrops =
    selectParcelCrops(
        "INNER JOIN (SELECT KulturNr, Elementcode, MIN(ReihenfolgeNr) AS Rang FROM vmKulturstruktur WHERE Typ = " +
        literal(Codefamilie::Kulturtypen) + " AND " + validInYear("vmKulturstruktur") +
        " GROUP BY KulturNr, Elementcode) AS place ON crop.KulturNr = place.KulturNr AND crop.KulturTyp = place.Elementcode") +
    " AND crop.KulturTyp BETWEEN " + literal(KulturTyp::Zwischenkultur) + " AND " +
    literal(KulturTyp::UebrigeOekoflaeche) + " ORDER BY place.Rang";

/// Where a path through the rotation structure says that a crop grows on arable land.
constexpr std::int16_t landLevel = 3;

/// What all parcel crops of one number and kind share.
struct Crop {
  // Text and marks depend on number and kind alone, so they are looked up once for the group.
  std::string kindText;
  Value marks;
  // The harvest is the sum of area times yield, not a yield per hectare.
  double area = 0, harvest = 0;
  // Tells a yield of 0, which gives a mean of 0, from no yield at all, which gives null.
  bool hasHarvest = false;

  /// A parcel crop without a yield counts with its area all the same.
  Value meanYield() const { return hasHarvest ? Value(divideOrZero(harvest, area)) : Null; }
};
using CropKey = std::pair<std::int32_t, std::int32_t>;

// Grouping and lookup both go through this key. If they differed, the lookup in Berechnen would
// throw.
CropKey keyOf(const Recordset& parcelCrop) {
  return {parcelCrop.whole("KulturNr"), parcelCrop.whole("KulturTyp")};
}

/// Where a crop's area does not count: "*" as agricultural, "°" as arable, "~" as fertilisable land.
Value marksOf(const Farm& farm, std::int32_t number, std::int32_t kind) {
  const clsvmKulturstruktur structure(farm);
  // Every later mark brings its own leading space. All three together read "* ° ~", which is 5
  // characters and fills NotDF_LN_Code exactly, so a further mark needs a wider column.
  std::string marks = isCountedElsewhere(kind) ? "*" : "";
  // Arable land is looked for at one level of the path, whereas the fertilisable land below is
  // asked for without a level.
  if (!structure.IstVorhandenInPath(Codefamilie::Fruchtfolge, number, landLevel, Flaechenart::Ackerflaeche))
    marks += " °";
  if (!structure.IstVorhanden(Codefamilie::Fruchtfolge, DuengbareFlaeche, number)) marks += " ~";
  return NZ(marks, Null);
}

std::map<CropKey, Crop> cropsOf(const Farm& farm, Recordset& parcelCrops) {
  std::map<CropKey, Crop> crops;
  for (Recordset& row : parcelCrops) {
    const auto [number, kind] = keyOf(row);
    // try_emplace leaves an existing group untouched, and isNew is true for its first parcel crop
    // alone. This keeps the catalogue lookups to one per group.
    const auto [entry, isNew] = crops.try_emplace({number, kind});
    Crop& crop = entry->second;
    if (isNew) {
      crop.kindText = clsvmEigenschaft(farm).GetText(Codefamilie::Kulturtypen, kind);
      crop.marks = marksOf(farm, number, kind);
    }
    crop.area += row.number("Kulturflaeche");
    // Weights the yield by area: 2 ha at 60 and 1 ha at 90 make a harvest of 210 on 3 ha, a mean
    // of 70. Another hectare without a yield lowers it to 52.5.
    crop.harvest += row.number("Kulturflaeche") * row.number("Feldertrag");
    // Needs both figures in the same row; an area in one row and a yield in another do not make a
    // harvest.
    crop.hasHarvest |= row.has("Kulturflaeche") && row.has("Feldertrag");
  }
  return crops;
}

}  // namespace

Recordset clsDPKulturen::CloneRS() {
  // The total is added up row by row, so without this a second call would add to the first.
  totalArea_ = 0;
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsDPKulturen::Berechnen(Recordset& result) {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  const auto areas = computed<clsFlaechen>(farm());
  const float agricultural = areas.LNFlaeche();
  // Held in a variable because it is walked twice. The catalogue part of the query is grouped to
  // one rank per number and kind, so the join does not double a parcel crop, and a crop without a
  // matching entry is left out.
  Recordset parcelCrops = rows(listedCrops);
  const std::map<CropKey, Crop> crops = cropsOf(farm(), parcelCrops);

  for (Recordset& row : parcelCrops) {
    // The group exists for certain, since it was built from these same records.
    const Crop& crop = crops.at(keyOf(row));
    // The shares are percentages of the farm's areas: a crop with 5 ha in all on 20 ha of arable
    // land shows 25 in each of its rows.
    result.Add({{"ParzellenID", row["ParzellenID"]},
                {"ParzellenKulturID", row.text("ParzellenKulturID")},
                {"ParzellenName", row["Parzellenname"]},
                {"KulturTyp", crop.kindText},
                {"KulturName", row.text("Kulturname")},
                {"KulturSorte", varietyOf(farm(), row)},
                {"NotDF_LN_Code", crop.marks},
                {"Beratername", adviser},
                {"KulturNr", row.whole("KulturNr")},
                {"Kulturflaeche", row.number("Kulturflaeche")},
                {"KulturErtrag", row.number("Feldertrag")},
                {"GewichteteErtragKultur", crop.meanYield()},
                {"GesamtflaecheKultur", crop.area},
                {"ProzentAckerflaeche", divideOrZero(toSingle(crop.area), areas.AKFlaeche()) * 100},
                {"Ackerflaeche", areas.AKFlaeche()},
                {"DuengbareFlaeche", areas.DFlaeche()},
                {"ProzentDuengbareFlaeche", divideOrZero(areas.DFlaeche(), agricultural) * 100},
                {"LN", agricultural}});
    totalArea_ += row.single("Kulturflaeche");
  }
}

}  // namespace vmreport
