/*
 * Adds up the main-crop areas of one farm year and plan variant. Berechnen() runs one grouped
 * query and sorts each crop's area into the totals by its place in the crop structure. The
 * building land and the number of fertilisable parcels are queried when asked for.
 */
#include "fieldregister/clsFlaechen.h"

#include <algorithm>

#include "refdata/Conditions.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

const std::string mainCrops =
    " FROM vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID"
    " WHERE parcel.Betriebsjahr = ? AND parcel.SollIst = ? AND crop.KulturTyp IN (3, 5, 6, 7, 8)"
    " AND " +
    notDeleted("parcel") + " AND " + notDeleted("crop");

// The inner join drops crops without a valid place in the structure, which buildingLand still
// counts. The values bind in the order year, variant, year for validInYear, so an appended
// condition takes the fourth.
const std::string placedMainCrops =
    " FROM (vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID)"
    " INNER JOIN vmKulturstruktur AS place ON crop.KulturNr = place.KulturNr"
    " WHERE parcel.Betriebsjahr = ? AND parcel.SollIst = ? AND crop.KulturTyp IN (3, 5, 6, 7, 8)"
    " AND " +
    notDeleted("parcel") + " AND " + notDeleted("crop") + " AND place.Typ = 435 AND " + validInYear("place");

const std::string areasByCrop =
    "SELECT place.Path, place.Elementcode, crop.KulturTyp, SUM(crop.Fläche) AS Flaechensumme" +
    placedMainCrops +
    " GROUP BY crop.KulturNr, place.ReihenfolgeNr, place.Path, place.Elementcode, crop.KulturTyp"
    " ORDER BY place.ReihenfolgeNr";

// DISTINCT counts a parcel with two matching crops once.
const std::string parcelsBelowElement = "SELECT COUNT(*) FROM (SELECT DISTINCT parcel.vmParzelleID" +
                                        placedMainCrops + " AND place.Elementcode = ?) AS parcels";

const std::string buildingLand = "SELECT SUM(crop.BauzoneInHa)" + mainCrops;

}  // namespace

void clsFlaechen::Berechnen() {
  trap([&] {
    Areas areas;
    std::int32_t crops = 0;
    for (Recordset& row : Recordset(db(), areasByCrop, {year(), variant(), year()})) {
      const Value& path = row["Path"];
      const float area = valueOr(row["Flaechensumme"], 0.0f);
      const std::int32_t kind = valueOr(row["KulturTyp"], 0), element = valueOr(row["Elementcode"], 0);
      if (isAgricultural(path)) areas.agricultural += area;
      // Types 6 and 8 pass the query but add nothing to the arable totals; they can still count as
      // agricultural, fertilisable or special.
      if (kind == 3 || kind == 5 || kind == 7) {
        if (isOpenArable(path)) areas.openArable += area;
        if (isArable(path)) areas.arable += area;
      }
      if (element == fertilisable_) {
        areas.fertilisable += area;
        ++crops;
      }
      if (element == special_) areas.special += area;
    }
    // The totals are gathered in locals, so an exception in the loop leaves the earlier results
    // whole.
    areas_ = areas;
    fertilisableCrops_ = crops;
    computed_ = true;
  });
}

float clsFlaechen::BauzonenFlaeche() const {
  // Gives 0 while computed_ is unset, and also for a negative sum.
  return computed_ ? std::max(0.0f, lookup(buildingLand, {year(), variant()}, 0.0f)) : 0;
}

std::int32_t clsFlaechen::AnzahlDuengbareParzellen() const {
  return lookup(parcelsBelowElement, {year(), variant(), year(), fertilisable_}, 0);
}

}  // namespace vmreport
