/*
 * Runs the query and the row loop that the crop groups share, leaving to them what a crop counts
 * for. Berechnen() calls begin(), then add() for each crop of the group, then end(), and collects
 * the rows in result_, from which CloneRS() hands out a clone. Since add() gathers the figures of
 * the derived groups, these are valid only after such a run.
 */
#include "fieldregister/rotation/clsFFKulturgruppe.h"

#include "land/clsFlaechen.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

/// Main crops with their place in the rotation structure; below one element of it, or (0) all. They are
/// summed first, since many parcels hold the same few crops.
const std::string mainCrops = "SELECT crops.KulturNr, crops.SummeFlaeche, " + nameOfCrop("crops") +
                              " AS Kulturname, place.Path"
                              " FROM (SELECT crop.KulturNr, SUM(crop.Fläche) AS SummeFlaeche" +
                              fromMainCrops() +
                              " GROUP BY crop.KulturNr) AS crops"
                              " INNER JOIN " +
                              placesInRotation() +
                              " ON crops.KulturNr = place.KulturNr"
                              " WHERE :element IN (0, place.Elementcode) ORDER BY place.Reihenfolge";

}  // namespace

std::int32_t clsFFKulturgruppe::Crop::codeAt(int level) const {
  return groupAt(path, level);
}

Recordset clsFFKulturgruppe::CloneRS() {
  Berechnen();
  return result_.Clone();
}

void clsFFKulturgruppe::Berechnen() {
  Columns columns{{"Kulturname", Kind::Text, group_.nameSize}};

  for (const auto& [title, level] : group_.titles) columns.push_back({title, Kind::Text, 50});
  columns.push_back({"DF_AS_Code", Kind::Text, 50});
  columns = columns + group_.codes;
  columns.push_back({"Kulturflaeche", Kind::Double});
  if (group_.hasShare) columns.push_back({"AnteilanAF", Kind::Double});

  // The watch starts before begin(), so that an error in the preparations of a derived group also
  // keeps end() from judging the figures.
  const ErrorWatch errors;
  begin();
  result_ = collectRows(columns + group_.limits, [&](Recordset& result) {
    list(result);
    if (!errors.trapped()) end(result);
  });
}

void clsFFKulturgruppe::list(Recordset& result) {
  const clsvmEigenschaft codes(farm());
  const clsvmKulturstruktur structure(farm());
  // The arable area has to be known before the loop, as each crop's share and the limits in
  // hectares are derived from it.
  if (group_.hasShare) {
    const auto areas = computed<clsFlaechen>(farm());
    arableArea_ = areas.AKFlaeche();
  }
  // Gives the additional text of an element if the crop lies below it in the structure, else
  // nothing.
  const auto mark = [&](std::int32_t element, std::int32_t crop) {
    return structure.IstVorhanden(Codefamilie::Fruchtfolge, element, crop)
               ? codes.GetText(Codefamilie::Fruchtfolge, element, clsvmEigenschaft::Zusatztext)
               : "";
  };

  for (Recordset& row : rows(mainCrops, {{"element", group_.element}})) {
    Crop crop{.number = row.whole("KulturNr"), .path = row["Path"], .area = row.number("SummeFlaeche")};
    // A level5 of 0 means no such restriction. Crops of other groups are skipped before a row is
    // opened.
    if (group_.level5 && crop.codeAt(5) != group_.level5) continue;
    // 5 ha of 40 ha give 12.5 percent; without arable land the share stays 0 and nothing is
    // divided by zero.
    if (arableArea_ > 0) crop.share = crop.area * 100 / arableArea_;

    result.AddNew();
    result["Kulturname"] = row["Kulturname"];
    for (const auto& [title, level] : group_.titles)
      result[title] = codes.GetText(Codefamilie::Fruchtfolge, crop.codeAt(level));
    const std::string marks = mark(Spezialkulturen, crop.number) + mark(DuengbareFlaeche, crop.number);
    if (!marks.empty()) result["DF_AS_Code"] = marks;
    result["Kulturflaeche"] = crop.area;
    if (group_.hasShare) result["AnteilanAF"] = crop.share;
    // add() gets the row while it is still open, so it can fill the group's own columns; its
    // answer decides whether the row is stored or dropped.
    if (add(crop, result))
      result.Update();
    else
      result.CancelUpdate();
  }
}

}  // namespace vmreport
