/*
 * Answers questions about crops on parcels from vmGEParzelleKultur. One group of methods reads a
 * single column of one parcel crop by its key, the other finds areas by parcel, crop or kind. The
 * statements are put together once from shared conditions, and the methods only add the keys.
 * Deleted rows are left out throughout.
 */
#include "refdata/clsvmGEParzelleKultur.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/CropNumbers.h"
#include "refdata/clsvmKulturBezeichnung.h"

namespace vmreport {

namespace {

// The condition is inserted without brackets, so one with an OR at its top level would let deleted
// rows through.
std::string parcelCrops(const std::string& column, const std::string& condition) {
  return "SELECT " + column + " FROM vmGEParzelleKultur WHERE " + condition + " AND " +
         notDeleted("vmGEParzelleKultur");
}
std::string ofOne(const std::string& column) {
  return parcelCrops(column, "vmGEParzelleKulturID = :parcelCrop");
}

const std::string number = ofOne("KulturNr");
const std::string kindOfCrop = ofOne("KulturTyp");
const std::string cuts = ofOne("NutzungenSchnitt");
const std::string grazingWithHousing = ofOne("NutzungenWeideStallhaltung");
const std::string grazingWithoutHousing = ofOne("NutzungenWeideOhneStallhaltung");
const std::string residuesLeft = ofOne("ErnteRückständeEingearbeitet");
const std::string area = ofOne("Fläche");

// A crop counts if the crop structure lists it as fertilisable area in the year and it is a main
// crop. EXISTS keeps an area from being added twice when several rows of the structure match. The
// condition names vmGEParzelleKultur itself, so it does not fit a statement that gives this table
// an alias.
const std::string isFertilisable =
    "EXISTS (SELECT place.KulturNr FROM vmKulturstruktur AS place"
    " WHERE place.KulturNr = vmGEParzelleKultur.KulturNr AND place.Typ = " +
    literal(Codefamilie::Fruchtfolge) + " AND place.Elementcode = " + literal(DuengbareFlaeche) + " AND " +
    validInYear("place") + ") AND " + isMainCrop("vmGEParzelleKultur");
const std::string fertilisableArea =
    parcelCrops("SUM(Fläche)", "vmParzelleID = :parcel AND " + isFertilisable);
const std::string lightlyUsedGrassland =
    literal(Kulturnummer::ExtensiveWiese, Kulturnummer::WenigIntensiveWiese, Kulturnummer::Dauerweide,
            Kulturnummer::ExtensiveWeide, Kulturnummer::Waldweide, Kulturnummer::Streueflaeche,
            Kulturnummer::Uferwiese, Kulturnummer::ExtensiveHeuwiese, Kulturnummer::WenigIntensiveHeuwiese,
            Kulturnummer::RegionaleBiodiversitaetsflaeche);
const std::string isGrasslandOfKind =
    "vmParzelleID = :parcel AND KulturTyp = :kind AND KulturNr IN (" + lightlyUsedGrassland + ")";
// Without SUM this yields a row for each matching crop, and no order is set among them.
const std::string areaOfKind = parcelCrops("Fläche", isGrasslandOfKind);
const std::string fertilisableAreaOfKind =
    parcelCrops("SUM(Fläche)", isGrasslandOfKind + " AND " + isFertilisable);
// Neither the kind of crop nor fertilisability matters here, so earlier crops of the parcel count
// too.
const std::string areaOfCrop = parcelCrops("SUM(Fläche)", "vmParzelleID = :parcel AND KulturNr = :crop");
// The farm year stands on the parcel, hence the join. Both tables are checked for deletion, since
// a crop row may remain under a deleted parcel. Kinds up to and including Vorkultur are left out.
const std::string areaOfCropInYear =
    "SELECT SUM(crop.Fläche) FROM vmGEParzelleKultur AS crop"
    " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID"
    " WHERE parcel.Betriebsjahr = :year AND crop.KulturNr = :crop AND crop.KulturTyp > " +
    literal(KulturTyp::Vorkultur) + " AND " + notDeleted("parcel") + " AND " + notDeleted("crop");

}  // namespace

std::int32_t clsvmGEParzelleKultur::KulturNr(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(number, {{"parcelCrop", key(parcelCrop)}});
}

// Takes two steps: the parcel crop gives the crop number, and clsvmKulturBezeichnung names it for
// the same farm.
std::string clsvmGEParzelleKultur::Kulturbezeichnung(const std::string& parcelCrop) const {
  return clsvmKulturBezeichnung(farm()).Kulturbezeichnung(KulturNr(parcelCrop));
}

std::int32_t clsvmGEParzelleKultur::KulturTyp(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(kindOfCrop, {{"parcelCrop", key(parcelCrop)}});
}

std::int32_t clsvmGEParzelleKultur::NutzungenSchnitt(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(cuts, {{"parcelCrop", key(parcelCrop)}});
}

std::int32_t clsvmGEParzelleKultur::NutzungenWeideStallhaltung(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(grazingWithHousing, {{"parcelCrop", key(parcelCrop)}});
}

std::int32_t clsvmGEParzelleKultur::NutzungenWeideOhneStallhaltung(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(grazingWithoutHousing, {{"parcelCrop", key(parcelCrop)}});
}

bool clsvmGEParzelleKultur::ErnterueckstaendeEingearbeitet(const std::string& parcelCrop) const {
  return lookup<bool>(residuesLeft, {{"parcelCrop", key(parcelCrop)}});
}

double clsvmGEParzelleKultur::KulturFlaecheProKulturID(const std::string& parcelCrop) const {
  return lookup<double>(area, {{"parcelCrop", key(parcelCrop)}});
}

double clsvmGEParzelleKultur::KulturFlaecheProKulturNr(const std::string& crop) const {
  // An empty text means no crop and gives 0 before any conversion is tried.
  if (crop.empty()) return 0;
  // The conversion stands inside the trap, so an error in the number's text is handled like one of
  // the query.
  return trap([&] { return lookup<double>(areaOfCropInYear, {{"crop", toLong(crop)}}); });
}

double clsvmGEParzelleKultur::KulturFlaecheProParzelle(const std::string& parcel) const {
  return lookup<double>(fertilisableArea, {{"parcel", key(parcel)}});
}

// Reads one area and does not ask whether it may be fertilised, unlike fertilisableGrassland,
// which sums and does ask. The two can therefore differ for the same parcel and kind.
double clsvmGEParzelleKultur::KulturFlaecheProKulturTyp(const std::string& parcel, std::int32_t kind) const {
  return lookup<double>(areaOfKind, {{"parcel", key(parcel)}, {"kind", kind}});
}

double clsvmGEParzelleKultur::fertilisableGrassland(const std::string& parcel, std::int32_t kind) const {
  return lookup<double>(fertilisableAreaOfKind, {{"parcel", key(parcel)}, {"kind", kind}});
}

double clsvmGEParzelleKultur::KulturFlaecheProParzelleKulturProKulturNr(const std::string& parcel,
                                                                        std::int32_t crop) const {
  return lookup<double>(areaOfCrop, {{"parcel", key(parcel)}, {"crop", crop}});
}

}  // namespace vmreport
