/*
 * Turns the spreading plan into one flat list, with a row per supply of a parcel crop. Berechnen
 * fills result_ through list, and CloneRS runs Berechnen first and then hands out a clone. The
 * method list walks the parcel crops in query order and points one shared plan object at each of
 * them. It then merges the crop's own fields with the rows that the plan returns. The choice of
 * parcels must be set before the computation, because it decides whether a crop without supplies
 * gets a row.
 */
#include "fertilisationplan/lists/clsDPDuengerzufuhr.h"

#include "fertilisationplan/lists/clsvmVerteilungDmittel.h"
#include "fertilisationplan/plan/clsDPTypenUmwandlung.h"
#include "land/ParcelCrops.h"
#include "refdata/NutrientColumns.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

const Columns columns =
    Columns{{"ParzellenID", Kind::Text, 50},
            {"ParzellenKulturID", Kind::Text, 50},
            {"Parzellenbezeichnung", Kind::Text, 50},
            {"Kulturbezeichnung", Kind::Text, 100},
            {"Duengerbezeichnung", Kind::Text, 100},
            {"DuengerEinheit", Kind::Text, 10},
            {"Beratername", Kind::Text, 100},
            {"Kulturtyp", Kind::Long},
            {"BereichsID", Kind::Long},
            {"DuengereinschraenkungCode", Kind::Long},
            {"Parzellenflaeche", Kind::Single},
            {"Kulturflaeche", Kind::Single}} +
    availableContents.as(Kind::Single) +
    Columns{{"CaGehalt", Kind::Single}, {"Menge_ha", Kind::Double}, {"Menge_Parzelle", Kind::Double}};

// The comparison also drops a crop whose KulturTyp is null, since in SQL a comparison with null is
// not true.
const std::string listedCrops = selectParcelCrops() + " AND crop.KulturTyp > " +
                                literal(KulturTyp::Vorkultur) +
                                " ORDER BY parcel.ReihenfolgeNr, Parzellenname, Kulturname";

void writeSupply(Recordset& result, const Recordset& supply, double cropArea) {
  result["BereichsID"] = supply["BereichsID"];
  result["Duengerbezeichnung"] = supply["ZeilenBeschreibungen"];
  result["DuengerEinheit"] = supply["DuengerEinheit"];
  for (const char* content : availableContents.names) result[content] = supply[content];
  result["CaGehalt"] = 0;
  result["Menge_ha"] = supply["Mengeha"];
  // The plan holds a quantity per hectare: 30 per hectare on a crop of 1.5 ha gives 45 for the
  // parcel.
  result["Menge_Parzelle"] = supply.number("Mengeha") * cropArea;
}

}  // namespace

void clsDPDuengerzufuhr::Berechnen() {
  result_ = collectRows(columns, [&](Recordset& result) { list(result); });
}

Recordset clsDPDuengerzufuhr::CloneRS() {
  Berechnen();
  return result_.Clone();
}

void clsDPDuengerzufuhr::list(Recordset& result) const {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  clsvmVerteilungDmittel plan(farm());
  for (Recordset& crop : rows(listedCrops)) {
    const std::string variety = varietyOf(farm(), crop);
    // Starts a row with what all rows of this crop share. The supply fields stay unset until
    // writeSupply fills them.
    const auto beginRow = [&] {
      result.AddNew();
      for (const char* field : {"ParzellenID", "ParzellenKulturID", "Kulturtyp", "Parzellenflaeche"})
        result[field] = crop[field];
      result["Parzellenbezeichnung"] = crop["Parzellenname"];
      result["Kulturbezeichnung"] = crop.text("Kulturname") + (variety.empty() ? "" : " " + variety);
      result["Kulturflaeche"] = crop.number("Kulturflaeche");
      result["DuengereinschraenkungCode"] = crop.whole("Düngebeschränkung");
      result["Beratername"] = adviser;
    };

    // Both keys must be set before CloneRS, which returns no rows when either is empty.
    plan.ParzellenID(crop.text("ParzellenID"));
    plan.ParzellenKulturID(crop.text("ParzellenKulturID"));
    Recordset supplies = plan.CloneRS();
    // The plan returns its rows in the order of its own queries, so the order by area is made
    // here.
    supplies.Sort("BereichsID");
    for (Recordset& supply : supplies) {
      beginRow();
      writeSupply(result, supply, crop.number("Kulturflaeche"));
    }
    // The plan settles this anew in every CloneRS, so it may be asked only after the call above
    // and before the next crop.
    if (plan.KulturWurdeNichtGeduengt() && choice_ == Parzellenauswahl::Alle) {
      beginRow();
      result["BereichsID"] = Planbereich::Unbekannt;
    }
  }
}

}  // namespace vmreport
