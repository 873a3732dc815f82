/*
 * Sums the crops of a farm year and plan variant into area figures, by the places that the
 * rotation structure gives each crop. Berechnen() reads rows grouped by crop number and kind and
 * joined to their places, adds a row's area to each figure whose test it passes, and stores the
 * totals for the getters. The parcel count has a query of its own and so needs no earlier
 * Berechnen().
 */
#include "land/clsFlaechen.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

// Many parcels hold the same few crops, so these are summed or listed before their places are looked up.
const std::string areasByCrop =
    "SELECT place.Path, place.Elementcode, crops.KulturTyp, crops.Flaechensumme, crops.Bauzone"
    " FROM (SELECT crop.KulturNr, crop.KulturTyp, SUM(crop.Fläche) AS Flaechensumme,"
    " SUM(crop.BauzoneInHa) AS Bauzone" +
    fromMainCrops() +
    " GROUP BY crop.KulturNr, crop.KulturTyp) AS crops"
    " INNER JOIN " +
    placesInRotation() + " ON crops.KulturNr = place.KulturNr ORDER BY place.Reihenfolge";

// The inner DISTINCT lets a parcel with two crops under the element count once.
const std::string parcelsBelowElement =
    "SELECT COUNT(*) FROM (SELECT DISTINCT parcel.vmParzelleID" + fromMainCrops() +
    " AND crop.KulturNr IN (SELECT place.KulturNr FROM vmKulturstruktur AS place"
    " WHERE place.Typ = " +
    literal(Codefamilie::Fruchtfolge) + " AND place.Elementcode = :element AND " + validInYear("place") +
    ")) AS parcels";

}  // namespace

// Sums into locals and stores them after the last row, so an error on the way cannot leave
// half-summed figures.
void clsFlaechen::Berechnen() {
  trap([&] {
    Areas areas;
    std::int32_t crops = 0;
    for (Recordset& row : rows(areasByCrop)) {
      const Value& path = row["Path"];
      const double area = row.number("Flaechensumme");
      const std::int32_t kind = row.whole("KulturTyp"), element = row.whole("Elementcode");
      if (isAgricultural(path)) {
        areas.agricultural += area;
        areas.buildingLand += row.number("Bauzone");
      }
      // Crops of other kinds skip the two arable figures but can still add to the rest.
      if (kind == KulturTyp::Hauptkultur || kind == KulturTyp::Dauerkultur ||
          kind == KulturTyp::OekoflaecheAufAcker) {
        if (isOpenArable(path)) areas.openArable += area;
        if (isArable(path)) areas.arable += area;
      }
      if (element == fertilisable_) {
        areas.fertilisable += area;
        ++crops;
      }
      if (element == special_) areas.special += area;
    }
    areas_ = areas;
    fertilisableCrops_ = crops;
  });
}

std::int32_t clsFlaechen::AnzahlDuengbareParzellen() {
  BerechnenParzellen();
  return fertilisableParcels_;
}

void clsFlaechen::BerechnenParzellen() {
  fertilisableParcels_ = lookup<std::int32_t>(parcelsBelowElement, {{"element", fertilisable_}});
}

}  // namespace vmreport
