/*
 * Lists the harvest of a period by crop or by parcel crop, with quantities, values and yields per
 * hectare. The database first sums each product within a measure, then over the chosen group;
 * HarvestRows writes the columns both lists share, and BerechnenKulturen() or BerechnenParzellen()
 * completes the row and adds up the totals. CloneRS() picks one of them by the grouping and stores
 * its totals in totals_.
 */
#include "fieldregister/stock/clsSGErnteuebersicht.h"

#include <set>

#include "fieldregister/sheets/JournalProducts.h"
#include "fieldregister/stock/MeasureLists.h"
#include "frame/Rounding.h"
#include "frame/clsResource.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmGEParzelle.h"

namespace vmreport {

namespace {

const Columns columns = {{"KulturOderParzellenID", Kind::Text, 50},
                         {"ParzellenKulturID", Kind::Text, 50},
                         {"KulturParzellenName", Kind::Text, 100},
                         {"KulturName", Kind::Text, 100},
                         {"ErnteproduktID", Kind::Text, 50},
                         {"ErnteproduktName", Kind::Text, 100},
                         {"Mengeneinheit", Kind::Text, 20},
                         {"MengeneinheitProha", Kind::Text, 20},
                         {"FrankenProMengeneinheit", Kind::Text, 20},
                         {"Franken", Kind::Text, 20},
                         {"FrankenProha", Kind::Text, 20},
                         {"ha", Kind::Text, 20},
                         {"ListTyp", Kind::Long},
                         {"Parzellenflaeche", Kind::Single},
                         {"Kulturflaeche", Kind::Single},
                         {"GeernteteFlaeche", Kind::Single},
                         {"Menge", Kind::Double},
                         {"MengeProha", Kind::Double},
                         {"Preis", Kind::Double},
                         {"Ertrag", Kind::Double},
                         {"ErtragProha", Kind::Double}};

/// A product that the catalogue has in several rows is harvested once all the same.
const std::string isHarvest = inPeriod("measure.MassnahmeDatum") +
                              " AND EXISTS (SELECT product.ProduktID FROM vmProdukt AS product"
                              " WHERE product.ProduktID = detail.ProduktID AND product.Produktcode = " +
                              literal(Produkttyp::Ernteprodukt) + ")";

/// A row for each product of each measure, so that the measure's area counts once however many details it
/// has.
const std::string harvests =
    "SELECT measure.vmParzelleID, measure.vmGEParzelleKulturID, crop.KulturNr, crop.Fläche AS Kulturflaeche,"
    " detail.ProduktID, measure.Fläche AS Teilflaeche, SUM(detail.Menge) AS Teilmenge,"
    " MIN(detail.Preis) AS Teilpreis, SUM(detail.Menge * detail.Preis) AS Teilwert FROM " +
    detailsOnCrops() + " WHERE " + isHarvest + " AND " + countsOnCrop() +
    " GROUP BY measure.vmMassnahmeID, measure.vmParzelleID, measure.vmGEParzelleKulturID, crop.KulturNr,"
    " crop.Fläche, detail.ProduktID, measure.Fläche";

// The groups go into SELECT, GROUP BY and ORDER BY alike, so they have to be columns that harvests
// yields. Preis is the lowest price while Wert sums up quantity times price: 10 at 50 and 20 at 60
// give 50 and 1700. KleinsteFlaeche turns 0 if a single area is missing, which SUM would pass
// over.
std::string harvestsBy(const std::string& groups) {
  return "SELECT " + groups +
         ", SUM(Teilmenge) AS Menge, MIN(Teilpreis) AS Preis, SUM(Teilwert) AS Wert,"
         " SUM(Teilflaeche) AS GeernteteFlaeche, MIN(Nz(Teilflaeche, 0)) AS KleinsteFlaeche FROM (" +
         harvests + ") AS harvest GROUP BY " + groups + " ORDER BY " + groups;
}
// harvestsBy() reads harvests while the program starts, so that string has to be defined above
// this line.
const std::string harvestsByCrop = harvestsBy("KulturNr, ProduktID");
const std::string harvestsByParcel =
    harvestsBy("vmParzelleID, vmGEParzelleKulturID, KulturNr, ProduktID, Kulturflaeche");
// Crop areas need a statement of their own: summed over the harvests, a parcel crop would count
// once per measure and product.
const std::string harvestedCrops = parcelCropsWith(isHarvest);

/// Begins the rows of both lists with what they have in common.
class HarvestRows {
 public:
  // Keeps a reference to result, which must therefore outlive it.
  HarvestRows(const Farm& farm, std::int32_t grouping, Recordset& result)
      : farm_(farm), grouping_(grouping), result_(result), labels_(farm) {}

  /// Returns the value of the harvest.
  double add(const Recordset& harvest) {
    const std::int32_t crop = harvest.whole("KulturNr");
    const JournalProduct& product = labels_.catalogue(harvest.text("ProduktID"));
    const double area = harvest.number("GeernteteFlaeche"), value = toFiveCentimes(harvest.number("Wert"));
    // The new row stays current after add(), so that the caller can fill in the columns that
    // differ.
    result_.AddNew();
    result_["ListTyp"] = grouping_;
    result_["KulturName"] = cropNames_.get(crop, [&] { return cropName(farm_, crop); });
    result_["ErnteproduktID"] = harvest["ProduktID"];
    result_["ErnteproduktName"] = product.name;
    result_["Mengeneinheit"] = product.unit;
    result_["MengeneinheitProha"] = product.unit + "/" + hectares_;
    result_["FrankenProMengeneinheit"] = francs_ + "/" + product.unit;
    result_["Franken"] = francs_;
    result_["FrankenProha"] = francs_ + "/" + hectares_;
    result_["ha"] = hectares_;
    result_["GeernteteFlaeche"] = area;
    result_["Menge"] = harvest.number("Menge");
    result_["Preis"] = harvest["Preis"];
    result_["Ertrag"] = value;
    // 100 from 2 ha and 60 from an unrecorded area would otherwise give 80 per hectare.
    if (harvest.number("KleinsteFlaeche") > 0) {  // without the area of each harvest the yield is unknown
      result_["MengeProha"] = harvest.number("Menge") / area;
      // Starts from the rounded value: 1700 on 3 ha give 566.65.
      result_["ErtragProha"] = toFiveCentimes(value / area);
    }
    // Already rounded, so that the total matches the sum of the listed rows.
    return value;
  }

 private:
  const Farm farm_;
  const std::int32_t grouping_;
  Recordset& result_;
  JournalProducts labels_;
  Memo<std::int32_t, std::string> cropNames_;
  const std::string hectares_ = gResource->GetText("327.12"), francs_ = gResource->GetText("327.13");
};

/// Whether the key is met for the first time.
bool isNew(std::set<std::string>& met, const std::string& key) {
  // Ignores case, so two spellings of a key count as one.
  return met.insert(lowerCase(key)).second;
}

}  // namespace

Recordset clsSGErnteuebersicht::CloneRS() {
  return collectRows(columns, [&](Recordset& result) {
    // With any other grouping no row is added and totals_ stays as it was.
    if (grouping_ == Gruppierung::Kulturen) totals_ = BerechnenKulturen(result);
    if (grouping_ == Gruppierung::Parzellen) totals_ = BerechnenParzellen(result);
  });
}

clsSGErnteuebersicht::Totals clsSGErnteuebersicht::BerechnenKulturen(Recordset& result) const {
  Totals totals;
  HarvestRows list(farmOnFirstDay(), grouping_, result);
  auto areas = GetKulturFlaecheProKulturNrUndMassnahme(rowsOfPeriod(harvestedCrops));
  std::set<std::string> crops;
  for (Recordset& harvest : rowsOfPeriod(harvestsByCrop)) {
    const std::string crop = harvest.text("KulturNr");
    // A crop without a number has no entry, and the lookup then gives 0.
    const double area = areas[crop];
    // A crop comes once per product, but its area enters the total once.
    if (!crop.empty() && isNew(crops, crop)) totals.cropArea += area;
    totals.value += list.add(harvest);
    result["KulturOderParzellenID"] = harvest["KulturNr"];
    // Rows come ordered by crop, so the count so far numbers the crops: two products of the first
    // and one of the second get 1, 1, 2.
    result["ParzellenKulturID"] = std::to_string(crops.size());
    // add() has set KulturName, so it must run first.
    result["KulturParzellenName"] = result.text("KulturName");
    result["Kulturflaeche"] = area;
  }
  return totals;
}

clsSGErnteuebersicht::Totals clsSGErnteuebersicht::BerechnenParzellen(Recordset& result) const {
  Totals totals;
  HarvestRows list(farmOnFirstDay(), grouping_, result);
  // Parcels are looked up for the farm as set, crops and products in the year of the first day.
  const clsvmGEParzelle land(farm());
  std::set<std::string> parcels, parcelCrops;
  for (Recordset& harvest : rowsOfPeriod(harvestsByParcel)) {
    const std::string parcel = harvest.text("vmParzelleID"),
                      parcelCrop = harvest.text("vmGEParzelleKulturID");
    const double parcelArea = land.ParzellenFlaeche(parcel), cropArea = harvest.number("Kulturflaeche");
    // A parcel of 2 ha with two crops of 2 ha each adds 2 to parcelArea and 4 to cropArea, however
    // many products each has.
    if (isNew(parcels, parcel)) totals.parcelArea += parcelArea;
    if (isNew(parcelCrops, parcelCrop)) totals.cropArea += cropArea;
    totals.value += list.add(harvest);
    result["KulturOderParzellenID"] = parcel;
    result["ParzellenKulturID"] = parcelCrop;
    result["KulturParzellenName"] = land.ParzellenBezeichnung(parcel);
    result["Parzellenflaeche"] = parcelArea;
    result["Kulturflaeche"] = cropArea;
  }
  return totals;
}

}  // namespace vmreport
