/*
 * Builds the SQL pieces that the lists of measures are put together from, and sums areas and finds
 * crop names for them. The conditions refer to the aliases measure, detail, crop and parcel, so a
 * statement has to define these as detailsOnCrops() does.
 */
#include "fieldregister/stock/MeasureLists.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmKulturBezeichnung.h"

namespace vmreport {

namespace {
const std::string cropInCatalogue =
    "SELECT KulturNr FROM vmKultur WHERE KulturNr = :crop AND " + validInYear("vmKultur");
}

// The LEFT JOIN keeps details whose parcel is not found; the conditions on parcel then decide.
std::string detailsOnCrops(const std::string& onParcel) {
  return "(((vmMassnahme AS measure"
         " INNER JOIN vmMassnahmeDetail AS detail ON measure.vmMassnahmeID = detail.vmMassnahmeID)"
         " INNER JOIN vmGEParzelleKultur AS crop ON measure.vmGEParzelleKulturID = crop.vmGEParzelleKulturID)"
         " LEFT JOIN vmGEParzelle AS parcel ON " +
         onParcel + ".vmParzelleID = parcel.vmParzelleID)";
}

// The two are nearly always on the same parcel, which spares the search for the other.
std::string parcelsNotDeleted() {
  // A missing key makes the comparison fail, and the search then decides.
  return notDeleted("parcel") + " AND (crop.vmParzelleID = measure.vmParzelleID OR (" +
         notOnDeletedParcel("measure") + " AND " + notOnDeletedParcel("crop") + "))";
}

// A parcel without SollIst counts as actual.
std::string countsOnCrop() {
  return "(parcel.SollIst IS NULL OR parcel.SollIst = " + std::to_string(actualVariant) +
         ") AND crop.KulturTyp > " + literal(KulturTyp::Vorkultur) + " AND " + notDeleted("measure") +
         " AND " + notDeleted("detail") + " AND " + notDeleted("crop") + " AND " + parcelsNotDeleted();
}

std::string parcelCropsWith(const std::string& condition) {
  return "SELECT DISTINCT crop.vmGEParzelleKulturID, crop.KulturNr, crop.Fläche FROM " +
         detailsOnCrops("crop") +
         " WHERE parcel.vmParzelleID IS NOT NULL AND crop.KulturNr IS NOT NULL AND " + condition + " AND " +
         countsOnCrop();
}

std::map<std::string, double> GetKulturFlaecheProKulturNrUndMassnahme(Recordset parcelCrops) {
  std::map<std::string, double> areas;
  for (Recordset& crop : parcelCrops) areas[crop.text("KulturNr")] += crop.number("Fläche");
  return areas;
}

std::string cropName(const Farm& farm, std::int32_t crop) {
  const std::string name = clsvmKulturBezeichnung(farm).Kulturbezeichnung(crop);
  return name.empty() ? valueOr<std::string>(farm.firstValue(cropInCatalogue, {{"crop", crop}})) : name;
}

}  // namespace vmreport
