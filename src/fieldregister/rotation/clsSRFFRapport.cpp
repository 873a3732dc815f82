/*
 * Builds a table of the main crops of chosen parcels with the years side by side. AuswahlJahre()
 * sets which year goes into which column, chains() links each parcel to its predecessor of the
 * year before, and fill() turns every chain into as many rows as its crops need. The parcels are
 * queried anew with each CloneRS().
 */
#include "fieldregister/rotation/clsSRFFRapport.h"

#include <algorithm>
#include <unordered_map>
#include <utility>

#include "platform/Text.h"
#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// The yearly columns carry the suffixes 1 to Jahresspalten, which fill() appends to the same
// names; both places must agree.
const Columns columns = [] {
  Columns all = {{"ParzellenName", Kind::Text, 100}};
  const auto addForEachYear = [&](const std::string& name, Kind kind, int size = 0) {
    for (std::size_t year = 1; year <= clsSRFFRapport::Jahresspalten; ++year)
      all.push_back({name + std::to_string(year), kind, size});
  };
  addForEachYear("HauptkulturName", Kind::Text, 100);
  addForEachYear("FruchtfolgeJahr", Kind::Long);
  all.push_back({"ParzellenFlaeche", Kind::Single});
  addForEachYear("HauptkulturFlaeche", Kind::Single);
  return all;
}();

// The order by year is essential: chains() must meet a parcel before its successor in order to
// link them.
const std::string chosenParcels =
    "SELECT vmParzelleID, Betriebsjahr, VorjahresParzelleID FROM vmGEParzelle"
    " WHERE SollIst = :variant AND vmParzelleID IN :parcels AND " +
    notDeleted("vmGEParzelle") + " ORDER BY Betriebsjahr, ReihenfolgeNr";

const std::string mainCrops =
    "SELECT parcel.Bezeichnung AS ParzellenName, parcel.Fläche AS ParzellenFlaeche, parcel.Betriebsjahr, " +
    nameOfCrop("crop", "parcel.Betriebsjahr") +
    " AS Kulturname, crop.Fläche AS Kulturflaeche"
    " FROM vmGEParzelleKultur AS crop"
    " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID"
    " WHERE crop.vmParzelleID = :parcel AND " +
    isMainCrop("crop") + " AND " + notDeleted("crop");

}  // namespace

void clsSRFFRapport::AuswahlJahre(const std::string& years) {
  years_.clear();
  for (const std::string& year : split(years, ",")) years_.push_back(toLong(year));
  // Sorted upwards, so column 1 is the earliest year. If there are more years than columns, the
  // earliest ones are dropped.
  std::ranges::sort(years_);
  if (years_.size() > Jahresspalten) years_.erase(years_.begin(), years_.end() - Jahresspalten);
}

Recordset clsSRFFRapport::CloneRS() const {
  return collectRows(columns, [&](Recordset& table) { fill(table); });
}

void clsSRFFRapport::fill(Recordset& table) const {
  const auto hasCrop = [](const Parcel& parcel) { return !parcel.crops.Eof(); };
  for (Chain& chain : chains()) {
    // The first crops of all years share a row, then the second ones, and so on.
    while (std::ranges::any_of(chain, hasCrop)) {
      // If the first year has crops A and B and the second only C, the first row holds A and C,
      // the second B alone. A chain without crops gives no row.
      table.AddNew();
      for (auto& [column, crop] : chain) {
        // Should two parcels of the chain be of one year, their crops stand below each other.
        if (crop.Eof() || !table["FruchtfolgeJahr" + column].isNull()) continue;
        // Name and area are overwritten by each year in turn, so the row shows those of the last
        // parcel that put a crop into it.
        table["ParzellenName"] = crop.text("ParzellenName");
        table["ParzellenFlaeche"] = crop.number("ParzellenFlaeche");
        table["HauptkulturName" + column] = crop["Kulturname"];
        table["HauptkulturFlaeche" + column] = crop.number("Kulturflaeche");
        table["FruchtfolgeJahr" + column] = crop["Betriebsjahr"];
        // Moves on only after the crop was written; a crop whose column was taken waits for a
        // later row. Each row takes at least one crop, so the loop ends.
        crop.MoveNext();
      }
      table.Update();
    }
  }
}

std::deque<clsSRFFRapport::Chain> clsSRFFRapport::chains() const {
  // A deque keeps its elements in place when one is appended, and `ends` relies on that with its
  // pointers into it.
  std::deque<Chain> chains;
  std::unordered_map<std::string, Chain*> ends;  // by parcel: the chain that the next year may continue
  for (Recordset& parcel : rows(chosenParcels, {{"parcels", listOf(itemsOf(parcels_))}})) {
    const auto year = std::ranges::find(years_, parcel.whole("Betriebsjahr"));
    // A parcel of a year not chosen is no link either: with 2020 and 2022 chosen, a parcel of 2022
    // whose predecessor is of 2021 begins a new chain.
    if (year == years_.end()) continue;
    const std::string id = parcel.text("vmParzelleID");
    // Where a parcel was divided, its first part continues the chain and each other part begins one.
    Chain*& previous = ends[parcel.text("VorjahresParzelleID")];
    // Taking the pointer out leaves null behind, by which the next part of a divided parcel sees
    // that the chain is already continued.
    Chain* chain = previous ? std::exchange(previous, nullptr) : &chains.emplace_back();
    // The column is the place of the year among the chosen ones, counted from 1: of 2019, 2020 and
    // 2021, the year 2020 gets "2".
    chain->push_back({std::to_string(year - years_.begin() + 1), rows(mainCrops, {{"parcel", id}})});
    ends[id] = chain;
  }
  return chains;
}

}  // namespace vmreport
