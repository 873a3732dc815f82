/*
 * Builds the SQL that sums parcel crops by crop and kind, and turns its rows into GrownCrop
 * values. CropQuery::statement() nests the parcel crops in a grouped query and joins that to the
 * places in the crop structure. forEachCrop() runs such a statement, drops rows outside the wanted
 * sections and hands the others to a visitor together with the crop's norms; roughageCrops()
 * merely collects them.
 */
#include "nutrientbalance/crops/GrownCrops.h"

#include <map>

#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

// Many parcels hold the same few crops, so these are summed before the catalogue is asked about them.
std::string CropQuery::statement() const {
  std::string columns, keys, order, sums;
  for (const Column& column : apartBy) {
    columns += ", " + column.expression + " AS " + column.name;
    keys += ", " + column.name;
    order += ", grown." + column.name;
  }
  // The inner query gives each summed column the prefix "Einzeln" so that the sum can bear the
  // plain name: a column N becomes EinzelnN, then SUM(EinzelnN) AS N.
  for (const Column& column : summed) {
    columns += ", " + column.expression + " AS Einzeln" + column.name;
    sums += ", SUM(Einzeln" + column.name + ") AS " + column.name;
  }
  const std::string parcelCrops =
      "SELECT crop.KulturNr, crop.KulturTyp, crop.Fläche, crop.Feldertrag" + columns +
      " FROM vmGEParzelle AS parcel"
      " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID WHERE " +
      isCurrentParcel("parcel") + " AND " + notDeleted("crop") + " AND " + condition;
  const std::string grown =
      "SELECT KulturNr, KulturTyp, SUM(Fläche) AS SummeFlaeche, SUM(Fläche * Feldertrag) AS Ernte" + keys +
      sums + " FROM (" + parcelCrops + ") AS parcelCrops GROUP BY KulturNr, KulturTyp" + keys;
  // Leaves one row for each crop and path. The inner join below drops crops without a place and
  // repeats those with two paths, which forEachCrop() sorts out.
  const std::string places =
      "SELECT KulturNr, Path, MIN(ReihenfolgeNr) AS Reihenfolge FROM vmKulturstruktur WHERE Typ = " +
      literal(Codefamilie::Bilanzkulturen) +
      (placeOfAnyYear ? "" : " AND " + validInYear("vmKulturstruktur")) + " GROUP BY KulturNr, Path";
  // Read through subqueries rather than a join, so that several valid catalogue rows for one crop
  // number cannot multiply the rows of the sums.
  const std::string ofCatalogue =
      " FROM vmKultur AS known WHERE known.KulturNr = grown.KulturNr AND " + validInYear("known");
  return "SELECT grown.*, place.Path, " + nameOfCrop("grown") +
         " AS Kulturname, (SELECT AVG(known.Standardetrag)" + ofCatalogue +
         ") AS Standardertrag, (SELECT TOP 1 known.MaxErtragNKorr" + ofCatalogue +
         ") AS MaxErtragNKorr FROM (" + grown + ") AS grown INNER JOIN (" + places +
         ") AS place ON grown.KulturNr = place.KulturNr"
         " ORDER BY place.Reihenfolge, grown.KulturNr, grown.KulturTyp" +
         order;
}

std::string isHarvested() {
  return "crop.KulturTyp BETWEEN " + literal(KulturTyp::Zwischenkultur) + " AND " +
         literal(KulturTyp::GeschuetzterAnbau);
}

void forEachCrop(const Farm& farm, const std::string& statement, CropSections sections,
                 const std::function<void(const GrownCrop&, const Recordset& row)>& visit) {
  struct Known {
    std::string path;
    Nutrients norms;
  };
  std::map<std::int32_t, Known> crops;
  const std::string secondCrop =
      " (" + clsvmEigenschaft(farm).GetText(Codefamilie::Kulturtypen, KulturTyp::Zweitkultur) + ")";

  for (Recordset& row : farm.rows(statement)) {
    const std::string path = row.text("Path"), name = row.text("Kulturname");
    const std::int16_t section = groupAt(path, 2);
    // This test comes before the crop is remembered, so the first place that counts is the first
    // one within the wanted sections.
    if (section < sections.first || section > sections.last) continue;
    const std::int32_t number = row.whole("KulturNr"), kind = row.whole("KulturTyp");
    const auto [known, isNew] = crops.try_emplace(number);
    // A crop may come in several rows, one for each kind or other separating column; its norms are
    // looked up only for the first.
    if (isNew) known->second = {path, normsOfCrop(farm, number)};
    if (path != known->second.path) continue;  // a crop with two places counts at the first
    visit({.number = number,
           .kind = kind,
           .group = groupAt(path, 3),
           .name = name,
           .label = kind == KulturTyp::Zweitkultur ? name + secondCrop : name,
           .area = row.single("SummeFlaeche"),
           .yield = toSingle(divideOrZero(row.number("Ernte"), row.number("SummeFlaeche"))),
           .standardYield = row.number("Standardertrag"),
           .norms = known->second.norms},
          row);
  }
}

std::vector<GrownCrop> roughageCrops(const Farm& farm) {
  // Built once and reused for each farm, so its text must hold nothing that belongs to a single
  // farm.
  static const std::string statement =
      CropQuery{isHarvested() + " AND " + inCatalogue("crop", "vmKultur", "KulturNr")}.statement();
  std::vector<GrownCrop> crops;
  forEachCrop(farm, statement, roughageSection,
              [&](const GrownCrop& crop, const Recordset&) { crops.push_back(crop); });
  return crops;
}

Nutrients normsOfCrop(const Farm& farm, std::int32_t crop) {
  enum Norm : std::int32_t { Nitrogen = 1, Phosphate = 2, Potash = 3, Magnesium = 4 };
  const clsvmKulturEigenschaft properties(farm);
  const auto norm = [&](std::int32_t element) {
    return properties.Gehalt(Codefamilie::Naehrstoffnormen, element, crop);
  };
  return {norm(Nitrogen), norm(Phosphate), norm(Potash), norm(Magnesium)};
}

}  // namespace vmreport
