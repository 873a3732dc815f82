/*
 * Lists the biodiversity areas recorded on a farm's parcels and adds up what they contribute.
 * Berechnen() lists them for the farm, a parcel or a parcel crop and counts the trees;
 * BerechnenOekoAusgleich() lists the creditable ones and gathers the sums from which the getters
 * derive requirement and credit. Both fill the same list, so CloneRS() gives that of whichever ran
 * last, while the tree counts and the balance are kept apart. Each resets its own figures first
 * and stores new ones only after its last row.
 */
#include "land/clsSROekoflaechen.h"

#include "land/clsFlaechen.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"

namespace vmreport {

namespace {

// Both computations share these columns, and each fills only some of them.
const Columns columns = {{"Parzellenname", Kind::Text, 50},
                         {"Oekoname", Kind::Text, 100},
                         {"OekoflaechentypBezeichnung", Kind::Text, 50},
                         {"Kleiner20Aren", Kind::Text, 5},
                         {"OekoflaechenTyp", Kind::Integer},
                         {"BaeumevorhandenCode", Kind::Integer},
                         {"Parzellenflaeche", Kind::Single},
                         {"Oekoflaeche", Kind::Single},
                         {"Hochstammbaeume", Kind::Single},
                         {"Einzelbaeume", Kind::Single},
                         {"Anzahlbaeume", Kind::Single},
                         {"FlaechenSubtotal", Kind::Single},
                         {"LNFlaechen", Kind::Single},
                         {"SKFlaechen", Kind::Single}};

/// An area goes with its crop when that is deleted. One that names no crop is the parcel's.
const std::string recorded =
    "SELECT parcel.Bezeichnung, parcel.Fläche, area.OekoflächenTyp, area.Menge"
    " FROM vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleOekofläche AS area ON parcel.vmParzelleID = area.vmParzelleID WHERE " +
    isCurrentParcel("parcel") + " AND " +
    ownerNotDeleted("area", "vmGEParzelleKultur", "vmGEParzelleKulturID");

const std::string byType = " ORDER BY area.OekoflächenTyp";
// Without a parcel condition the types of all parcels are mixed, in the order of type.
const std::string ofFarm = recorded + " AND area.Menge > 0" + byType;
const std::string ofParcel = recorded + " AND area.Menge > 0 AND parcel.vmParzelleID = :parcel" + byType;
// Only here does an area without a quantity come through as well; the other statements ask for
// more than 0.
const std::string ofCrop = recorded +
                           " AND (area.Menge > 0 OR area.Menge IS NULL)"
                           " AND parcel.vmParzelleID = :parcel AND area.vmGEParzelleKulturID = :parcelCrop" +
                           byType;

/// Only types that the code table knows in the year count, in whatever language. There a missing year is no
/// limit.
const std::string creditable =
    recorded +
    " AND area.Menge > 0 AND area.OekoflächenTyp IN (SELECT Elementcode FROM vmEigenschaft"
    " WHERE Typ = " +
    literal(Codefamilie::Oekoflaechentypen) +
    " AND (GueltigabJahr <= :year OR GueltigabJahr IS NULL)"
    " AND (GueltigbisJahr >= :year OR GueltigbisJahr IS NULL))"
    " ORDER BY IIF(area.OekoflächenTyp IN (" +
    literal(Hochstammbaum, Einzelbaum) + "), 2, 1), area.OekoflächenTyp";

/// The BaeumevorhandenCode of a row.
constexpr std::int32_t OhneBaeume = 1, NurBaeume = 2;

// For these types Menge is a number of trees, for the others it is hectares.
bool isTree(std::int32_t type) {
  return type == Hochstammbaum || type == Einzelbaum;
}

/// Until 2014 extensive and wooded pastures counted from 20 a on.
bool isTooSmall(std::int32_t type, double area, std::int16_t year) {
  // The limit itself still counts: in 2014 a pasture of 0.15 ha is too small and one of 0.2 ha is
  // not, and from 2015 on neither is.
  constexpr std::int32_t ExtensiveWeide = 3, Waldweide = 9;
  return year < 2015 && (type == ExtensiveWeide || type == Waldweide) && area < 0.2;
}

}  // namespace

// The empty list has its columns from the start, so CloneRS() can be called before a computation.
clsSROekoflaechen::clsSROekoflaechen(Farm farm) : FarmReader(std::move(farm)), result_(columns) {}

// The parcel is tested first, so a crop key without a parcel key has no effect and gives the whole
// farm.
Recordset clsSROekoflaechen::records(const std::string& parcel, const std::string& crop) const {
  if (parcel.empty()) return rows(ofFarm);
  if (crop.empty()) return rows(ofParcel, {{"parcel", parcel}});
  return rows(ofCrop, {{"parcel", parcel}, {"parcelCrop", crop}});
}

// The old list and counts go before the reading starts, so that an error cannot leave the trees of
// another parcel standing.
void clsSROekoflaechen::Berechnen(const std::string& ParzellenID, const std::string& GEParzelleKulturID) {
  result_ = Recordset(columns);
  trees_ = {};
  trap([&] {
    const clsvmEigenschaft codes(farm());
    Trees trees;
    // Keeps the quantity of the latest high-stem row for the single-tree rows that follow. With 12
    // high-stem and 5 single trees on a parcel, the single-tree row shows 5 and 12; the total in
    // trees is summed separately.
    double highStem = 0;
    for (Recordset& record : records(ParzellenID, GEParzelleKulturID)) {
      const std::int32_t type = record.whole("OekoflächenTyp");
      const double quantity = record.number("Menge");
      result_.AddNew();
      result_["Oekoname"] = codes.GetText(Codefamilie::Oekoflaechentypen, type);
      // Turns a number of trees into hectares: 12 trees give 0.12 ha.
      result_["Oekoflaeche"] = isTree(type) ? quantity * hectaresOfTree : quantity;
      if (type == Hochstammbaum) {
        highStem = quantity;
        trees.highStem += quantity;
      }
      if (type == Einzelbaum) {
        result_["Einzelbaeume"] = quantity;
        trees.single += quantity;
      }
      // Single trees come after the high-stem trees and show both.
      if (isTree(type)) result_["Hochstammbaeume"] = highStem;
      result_.Update();
    }
    trees_ = trees;
  });
}

void clsSROekoflaechen::BerechnenOekoAusgleich() {
  // The tree counts of Berechnen() stay as they are; only the list and the balance start anew.
  result_ = Recordset(columns);
  balance_ = {};
  trap([&] {
    const clsvmEigenschaft codes(farm());
    const auto areas = computed<clsFlaechen>(farm());
    // These two areas set the requirement. With 20 ha of agricultural area, 2 ha of it special
    // crops, it is 18 * 0.07 + 2 * 0.035 = 1.33 ha, of which trees can meet 0.665 ha at most.
    Balance balance{.agricultural = areas.LNFlaeche(), .specialCrops = areas.SKFlaeche()};

    for (Recordset& record : rows(creditable)) {
      const std::int32_t type = record.whole("OekoflächenTyp");
      const double quantity = record.number("Menge");
      const auto text = [&](clsvmEigenschaft::Lookup kind) {
        return codes.GetText(Codefamilie::Oekoflaechentypen, type, kind);
      };
      result_.AddNew();
      result_["Parzellenname"] = record["Bezeichnung"];
      result_["Parzellenflaeche"] = record.number("Fläche");
      result_["Oekoname"] = text(clsvmEigenschaft::Text);
      result_["OekoflaechentypBezeichnung"] = text(clsvmEigenschaft::Kurztext);
      result_["OekoflaechenTyp"] = type;
      // The two farm figures are the same in each row; they are not shares of the parcel.
      result_["LNFlaechen"] = balance.agricultural;
      result_["SKFlaechen"] = balance.specialCrops;
      // A tree row shows its number and an area of 0, and leaves FlaechenSubtotal unset. Its
      // hectares go into the balance alone, apart from the other areas, because their credit is
      // capped.
      if (isTree(type)) {
        result_["BaeumevorhandenCode"] = NurBaeume;
        result_["Oekoflaeche"] = 0;
        result_["Anzahlbaeume"] = quantity;
        balance.trees += quantity * hectaresOfTree;
      } else {
        result_["BaeumevorhandenCode"] = OhneBaeume;
        result_["Oekoflaeche"] = quantity;
        result_["Anzahlbaeume"] = 0;
        result_["FlaechenSubtotal"] = quantity;
        // The test looks at one recorded area, not at the sum of its type. An area that is too
        // small stays in the list with its quantity and gets a remark, but adds nothing to the
        // credit.
        if (isTooSmall(type, quantity, year()))
          result_["Kleiner20Aren"] = text(clsvmEigenschaft::Zusatztext);
        else
          balance.withoutTrees += quantity;
      }
      result_.Update();
    }
    balance_ = balance;
  });
}

}  // namespace vmreport
