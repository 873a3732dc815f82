/*
 * Answers where crops stand in the coded structures, either by element or by a group within the
 * dotted path. Most statements grow from placeOfCrop(), which fixes crop, family and year, and
 * groupAt() is the one place that takes a path apart. Two free functions return SQL fragments
 * instead of results, for use inside larger statements. The methods without a crop argument rely
 * on the crop and structure set before.
 */
#include "refdata/clsvmKulturstruktur.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

/// The element of the forage structure below which meadows and the like stand.
enum : std::int32_t { Futterkulturen = 2 };

// Ends in its conditions, so more can be appended with AND, as belowElement does. The column goes
// into the text as it is and must be a fixed name.
std::string placeOfCrop(const std::string& column) {
  return "SELECT " + column + " FROM vmKulturstruktur WHERE KulturNr = :crop AND Typ = :family AND " +
         validInYear("vmKulturstruktur");
}
const std::string number = placeOfCrop("ReihenfolgeNr");
const std::string element = placeOfCrop("Elementcode");
const std::string path = placeOfCrop("Path");
const std::string paths = path + " ORDER BY ReihenfolgeNr";
const std::string belowElement = placeOfCrop("KulturNr") + " AND Elementcode = :element";
const std::string parcelCropBelowElement =
    "SELECT crop.KulturNr FROM vmGEParzelleKultur AS crop"
    " INNER JOIN vmKulturstruktur AS place ON crop.KulturNr = place.KulturNr"
    " WHERE crop.vmParzelleID = :parcel AND place.Typ = :family AND place.Elementcode = :element AND " +
    validInYear("place") + " AND " + isMainCrop("crop") + " AND " + notDeleted("crop");

}  // namespace

// Grouping folds repeated rows into one with the lowest number: the same crop, path and element
// with ReihenfolgeNr 5 and 7 come once, with 5. The family is written as a literal, so the
// enclosing statement needs no parameter for it.
std::string placesInRotation() {
  return "(SELECT KulturNr, Path, Elementcode, MIN(ReihenfolgeNr) AS Reihenfolge FROM vmKulturstruktur"
         " WHERE Typ = " +
         literal(Codefamilie::Fruchtfolge) + " AND " + validInYear("vmKulturstruktur") +
         " GROUP BY KulturNr, Path, Elementcode) AS place";
}

// EXISTS only tests, so a crop with several matching places doesn't multiply the rows of the
// enclosing statement, as a join would. The table must be the name or alias used there.
std::string growsForage(const std::string& table, const std::string& year) {
  return "EXISTS (SELECT place.KulturNr FROM vmKulturstruktur AS place WHERE place.KulturNr = " + table +
         ".KulturNr AND place.Typ = " + literal(Codefamilie::Futterbau) +
         " AND place.Elementcode = " + literal(Futterkulturen) + " AND " + validInYear("place", year) + ")";
}

std::int16_t groupAt(const Value& path, int position) {
  return valueOr<std::int16_t>(Value(GetToken(path, position, ".")));
}

bool clsvmKulturstruktur::IstVorhanden(Codefamilie structure, std::int32_t element, std::int32_t crop) const {
  return finds(belowElement, {{"crop", crop}, {"family", structure}, {"element", element}});
}

bool clsvmKulturstruktur::isForageCrop(std::int32_t crop) const {
  return IstVorhanden(Codefamilie::Futterbau, Futterkulturen, crop);
}

bool clsvmKulturstruktur::IstParzelleDuengbar(Codefamilie structure, std::int32_t element,
                                              const std::string& parcel) const {
  return finds(parcelCropBelowElement,
               {{"parcel", key(parcel)}, {"family", structure}, {"element", element}});
}

// One matching path is enough. With the path "1.2.3", position 3 and group 3 answer true; group 0
// at position 4 does too, because the path has ended.
bool clsvmKulturstruktur::IstVorhandenInPath(Codefamilie structure, std::int32_t crop, std::int16_t position,
                                             std::int32_t group) const {
  return trap([&] {
    for (Recordset& place : rows(paths, {{"crop", crop}, {"family", structure}}))
      if (groupAt(place["Path"], position) == group) return true;
    return false;
  });
}

std::int32_t clsvmKulturstruktur::ReihenfolgeNr() const {
  return lookup<std::int32_t>(number, {{"crop", crop_}, {"family", structure_}});
}

std::int32_t clsvmKulturstruktur::Elementcode() const {
  return lookup<std::int32_t>(element, {{"crop", crop_}, {"family", structure_}});
}

// Position 1 is the root, so the path "1.3.2" gives 3.
std::int16_t clsvmKulturstruktur::ErstePathGruppe() const {
  return trap([&] { return groupAt(farm().firstValue(path, {{"crop", crop_}, {"family", structure_}}), 2); });
}

}  // namespace vmreport
