#include "refdata/clsvmGEParzelleKultur.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmKulturBezeichnung.h"

namespace vmreport {

namespace {

std::string parcelCrops(const std::string& column, const std::string& condition) {
  return "SELECT " + column + " FROM vmGEParzelleKultur WHERE " + condition + " AND " +
         notDeleted("vmGEParzelleKultur");
}
std::string ofOne(const std::string& column) {
  return parcelCrops(column, "vmGEParzelleKulturID = ?");
}

const std::string number = ofOne("KulturNr");
const std::string kindOfCrop = ofOne("KulturTyp");
const std::string cuts = ofOne("NutzungenSchnitt");
const std::string grazingWithHousing = ofOne("NutzungenWeideStallhaltung");
const std::string grazingWithoutHousing = ofOne("NutzungenWeideOhneStallhaltung");
const std::string residuesLeft = ofOne("ErnteRückständeEingearbeitet");
const std::string area = ofOne("Fläche");

const std::string areaBelowElement = parcelCrops(
    "SUM(Fläche)",
    "vmParzelleID = ? AND EXISTS (SELECT place.KulturNr FROM vmKulturstruktur AS place"
    " WHERE place.KulturNr = vmGEParzelleKultur.KulturNr AND place.Typ = ? AND place.Elementcode = ? AND " +
        validInYear("place") + ") AND " + isMainCrop("vmGEParzelleKultur"));
const std::string areaOfKind =
    parcelCrops("Fläche",
                "vmParzelleID = ? AND KulturTyp = ?"
                " AND KulturNr IN (138, 141, 143, 144, 145, 146, 237, 244, 245, 249)");
const std::string areaOfCrop = parcelCrops("SUM(Fläche)", "vmParzelleID = ? AND KulturNr = ?");
const std::string areaOfCropInYear =
    "SELECT SUM(crop.Fläche) FROM vmGEParzelleKultur AS crop"
    " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID"
    " WHERE parcel.Betriebsjahr = ? AND crop.KulturNr = ? AND crop.KulturTyp > 1 AND " +
    notDeleted("parcel") + " AND " + notDeleted("crop");

}  // namespace

std::int32_t clsvmGEParzelleKultur::KulturNr(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(number, {key(parcelCrop)});
}

std::string clsvmGEParzelleKultur::Kulturbezeichnung(const std::string& parcelCrop) const {
  return clsvmKulturBezeichnung(farm()).Kulturbezeichnung(KulturNr(parcelCrop));
}

std::int32_t clsvmGEParzelleKultur::KulturTyp(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(kindOfCrop, {key(parcelCrop)});
}

std::int32_t clsvmGEParzelleKultur::NutzungenSchnitt(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(cuts, {key(parcelCrop)});
}

std::int32_t clsvmGEParzelleKultur::NutzungenWeideStallhaltung(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(grazingWithHousing, {key(parcelCrop)});
}

std::int32_t clsvmGEParzelleKultur::NutzungenWeideOhneStallhaltung(const std::string& parcelCrop) const {
  return lookup<std::int32_t>(grazingWithoutHousing, {key(parcelCrop)});
}

bool clsvmGEParzelleKultur::ErnterueckstaendeEingearbeitet(const std::string& parcelCrop) const {
  return lookup<bool>(residuesLeft, {key(parcelCrop)});
}

double clsvmGEParzelleKultur::KulturFlaecheProKulturID(const std::string& parcelCrop) const {
  return lookup<double>(area, {key(parcelCrop)});
}

double clsvmGEParzelleKultur::KulturFlaecheProKulturNr(const std::string& crop) const {
  if (crop.empty()) return 0;
  return trap([&] { return lookup<double>(areaOfCropInYear, {year(), toLong(crop)}); });
}

double clsvmGEParzelleKultur::KulturFlaecheProParzelle(const std::string& parcel) const {
  return lookup<double>(areaBelowElement, {key(parcel), Fruchtfolge, DuengbareFlaeche, year()});
}

double clsvmGEParzelleKultur::KulturFlaecheProKulturTyp(const std::string& parcel, std::int32_t kind) const {
  return lookup<double>(areaOfKind, {key(parcel), kind});
}

double clsvmGEParzelleKultur::KulturFlaecheProParzelleKulturProKulturNr(const std::string& parcel,
                                                                        std::int32_t crop) const {
  return lookup<double>(areaOfCrop, {key(parcel), crop});
}

}  // namespace vmreport
