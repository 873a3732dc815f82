/*
 * Sums up what was spent on seed, fertiliser and plant protection for each crop or parcel, and
 * sets the three kinds side by side. A grouped statement yields a row for each product; readGroups
 * gathers these into groups, describe adds names and areas, and WriteDataToDummyReportData lays
 * them out in lines. The totals over all groups must be complete before the writing starts,
 * because each line shows its group's share of them. ListenTyp, ZeitRahmen and the period have to
 * be set before CloneRS.
 */
#include "fieldregister/stock/clsSGVerwendung.h"

#include <algorithm>

#include "fieldregister/sheets/JournalProducts.h"
#include "fieldregister/stock/MeasureLists.h"
#include "fieldregister/stock/Zeitwahl.h"
#include "frame/Rounding.h"
#include "frame/clsResource.h"
#include "platform/Text.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmGEParzelle.h"

namespace vmreport {

namespace {

/// How the columns of each kind begin, in the order of their product types.
const std::array<std::string, 3> kinds = {"Saatgut", "Duengemittel", "Pflanzenschutz"};

/// Stands where a line has no product of a kind, and sorts behind the real names.
constexpr const char* noProduct = "zzz";

// Built in a loop, so that each figure exists once for each kind, such as SaatgutMenge and
// DuengemittelMenge. The writing code puts the names together in the same way. kinds has to be
// defined above, since it is read while this constant is being initialised.
const Columns columns = [] {
  Columns all = {{"KulturParzellenID", Kind::Text, 50},
                 {"KulturParzellenName", Kind::Text, 100},
                 {"ProduktionsmittelID", Kind::Text, 50}};
  const auto addForEachKind = [&](const char* name, Kind type, int size = 0) {
    for (const std::string& kind : kinds) all.push_back({kind + name, type, size});
  };
  addForEachKind("Name", Kind::Text, 100);
  addForEachKind("Mengeneinheit", Kind::Text, 20);
  all.insert(all.end(), {{"Franken", Kind::Text, 20},
                         {"ha", Kind::Text, 20},
                         {"ListTyp", Kind::Long},
                         {"KulturParzellenFlaeche", Kind::Double}});
  for (const char* figure : {"Menge", "Wert", "WertZwischenTotal", "WertZwischenTotalProzent"})
    addForEachKind(figure, Kind::Double);
  return all;
}();

// Shared by the list of products and by the choice of parcel crops whose area counts, so that both
// go by the same products.
const std::string isInput =
    "product.Produktcode IN (" +
    literal(Produkttyp::Saatgut, Produkttyp::Duenger, Produkttyp::Pflanzenschutzmittel) + ") AND " +
    notDeleted("product");
// Refers to "detail" of the statement around it, which must therefore use that alias.
const std::string usesInput =
    "EXISTS (SELECT product.Produktcode FROM vmProduktBetrieb AS product"
    " WHERE product.ProduktBetriebID = detail.ProduktBetriebID AND " +
    isInput + ")";

// The column returned is both the key of a group and the first sort column.
std::string groupKey(std::int32_t grouping) {
  if (grouping == Gruppierung::Kulturen) return "crop.KulturNr";
  if (grouping == Gruppierung::Parzellen) return "measure.vmParzelleID";
  throw Error(Error::InvalidArgument, "Neither crops nor parcels were chosen");
}

/// A row for each product of each group.
std::string productsUsed(std::int32_t grouping, Byte timeFrame) {
  const std::string key = groupKey(grouping);
  const std::string tables =
      detailsOnCrops() +
      " INNER JOIN vmProduktBetrieb AS product ON detail.ProduktBetriebID = product.ProduktBetriebID";
  // SUM skips nulls: a detail without a price adds to the quantity but not to the value.
  const std::string condition = inTimeFrame(timeFrame) + " AND " + isInput + " AND " + countsOnCrop();
  // Sorting by the grouped columns brings the rows of a crop or parcel together, on which
  // readGroups relies.
  const std::string groups = key + ", detail.ProduktBetriebID, product.Produktcode";
  return "SELECT " + key +
         " AS Gruppe, detail.ProduktBetriebID, product.Produktcode, SUM(detail.Menge) AS Gesamtmenge,"
         " SUM(detail.Menge * detail.Preis) AS Wert FROM " +
         tables + " WHERE " + condition + " GROUP BY " + groups + " ORDER BY " + groups;
}

}  // namespace

/// A crop or a parcel.
struct clsSGVerwendung::Group {
  struct Use {
    std::string product;
    double quantity = 0, value = 0;
  };
  std::string key, name = {};
  float area = 0;
  std::array<std::vector<Use>, 3> uses = {};
  std::array<double, 3> subtotals = {};

  // The longest of the three lists decides. With 2 seeds, 3 fertilisers and no plant protection
  // there are 3 lines.
  std::size_t lines() const { return std::max({uses[0].size(), uses[1].size(), uses[2].size()}); }
};

Recordset clsSGVerwendung::CloneRS() {
  // Berechnen adds to these members, so a second call would double them without the reset.
  area_ = 0;
  totals_ = {};
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsSGVerwendung::Berechnen(Recordset& result) {
  std::vector<Group> groups = readGroups();
  describe(groups);
  // Runs over all groups before any is written, because the percentages divide by the finished
  // totals.
  for (const Group& group : groups) {
    area_ += group.area;
    for (std::size_t kind = 0; kind < kinds.size(); ++kind) totals_[kind] += group.subtotals[kind];
  }
  WriteDataToDummyReportData(groups, result);
}

std::vector<clsSGVerwendung::Group> clsSGVerwendung::readGroups() const {
  std::vector<Group> groups;
  for (Recordset& row : rowsOfPeriod(productsUsed(grouping_, timeFrame_))) {
    // Compares with the last group only, which is enough because the rows arrive sorted by group.
    if (groups.empty() || !sameName(groups.back().key, row.text("Gruppe")))
      groups.push_back({row.text("Gruppe")});
    // Turns the product code into an index of kinds. The three codes have to be consecutive, start
    // with Saatgut and follow the order of kinds; the statement lets no others through.
    const std::size_t kind = row.whole("Produktcode") - Produkttyp::Saatgut;
    // Rounds each product before adding, so that the subtotal equals the sum of the values listed:
    // two products of 10.02 give 10.00 each and 20.00 together, whereas their raw sum of 20.04
    // would become 20.05.
    const double value = toFiveCentimes(row.number("Wert"));
    groups.back().uses[kind].push_back({row.text("ProduktBetriebID"), row.number("Gesamtmenge"), value});
    groups.back().subtotals[kind] += value;
  }
  return groups;
}

/// A parcel has its whole area, a crop that of the parcel crops that were given anything.
void clsSGVerwendung::describe(std::vector<Group>& groups) const {
  if (grouping_ == Gruppierung::Parzellen) {
    const clsvmGEParzelle parcels(farm());
    for (Group& parcel : groups) {
      parcel.name = parcels.ParzellenBezeichnung(parcel.key);
      parcel.area = toSingle(parcels.ParzellenFlaeche(parcel.key));
    }
    return;
  }
  // Uses the same time frame and the same product types as the list, so the area belongs to the
  // quantities shown.
  auto areas = GetKulturFlaecheProKulturNrUndMassnahme(
      rowsOfPeriod(parcelCropsWith(inTimeFrame(timeFrame_) + " AND " + usesInput)));
  for (Group& crop : groups) {
    crop.name = cropName(farmWithNames(), valueOr<std::int32_t>(crop.key));
    crop.area = toSingle(areas[crop.key]);
  }
}

// Crop names and product labels both go through here and thus come from the same year; parcels are
// looked up in farm() itself.
Farm clsSGVerwendung::farmWithNames() const {
  return timeFrame_ == Zeitwahl::Betriebsjahr ? farm() : farmOnFirstDay();
}

void clsSGVerwendung::WriteDataToDummyReportData(const std::vector<Group>& groups, Recordset& result) const {
  const std::string hectares = gResource->GetText("326.11"), francs = gResource->GetText("326.12");
  JournalProducts labels(farmWithNames());
  for (const Group& group : groups) {
    for (std::size_t line = 0; line < group.lines(); ++line) {
      result.AddNew();
      // Ends as the product of the last kind used on this line: with a seed and a fertiliser it is
      // the fertiliser. It is never left unset, since lines() makes no line without a product.
      std::string lastProduct;
      for (std::size_t kind = 0; kind < kinds.size(); ++kind) {
        const bool isUsed = line < group.uses[kind].size();
        // Past the end of a kind's list an empty Use stands in, giving a quantity and value of 0.
        const Group::Use use = isUsed ? group.uses[kind][line] : Group::Use();
        if (isUsed) lastProduct = use.product;
        result[kinds[kind] + "Name"] = isUsed ? labels.own(use.product).name : noProduct;
        result[kinds[kind] + "Mengeneinheit"] = isUsed ? labels.own(use.product).unit : "";
        result[kinds[kind] + "Menge"] = use.quantity;
        result[kinds[kind] + "Wert"] = use.value;
        result[kinds[kind] + "WertZwischenTotal"] = group.subtotals[kind];
        // The group's share of all that was spent on this kind: 200 of 800 gives 25. The subtotal
        // and its share are repeated on every line of the group, and divideOrZero covers a kind on
        // which nothing was spent.
        result[kinds[kind] + "WertZwischenTotalProzent"] =
            divideOrZero(group.subtotals[kind], totals_[kind]) * 100;
      }
      // Leaves the key, name and area of such a group unset, though its area and values are in the
      // totals.
      if (group.name.empty()) continue;  // its lines show their products only
      result["KulturParzellenID"] = group.key;
      result["KulturParzellenName"] = group.name;
      result["KulturParzellenFlaeche"] = group.area;
      result["ProduktionsmittelID"] = lastProduct;
      result["ListTyp"] = grouping_;
      result["Franken"] = francs;
      result["ha"] = hectares;
    }
  }
}

}  // namespace vmreport
