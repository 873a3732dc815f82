/*
 * Builds two separate lists of the land in memory, one of crops and one of ceded plots. For the
 * crops, a query gives one row per crop on a parcel; each is completed from the catalogue,
 * measured, and then placed in a row group of the form by its kind and its group in the crop
 * structure. The ceded plots come from a second query and stay in the list only if the cession
 * covers enough of the calendar year. Both methods return a clone of a recordset of their own, so
 * neither depends on the other having run.
 */
#include "e50/sections/clsE50Flaechennutzung.h"

#include <algorithm>

#include "frame/StoredDay.h"
#include "frame/clsResource.h"
#include "land/ParcelCrops.h"
#include "platform/Dates.h"
#include "platform/Memo.h"
#include "refdata/CodeConditions.h"
#include "refdata/CodeTable.h"
#include "refdata/clsvmKulturstruktur.h"

namespace vmreport {

namespace {

using RowGroup = clsE50Flaechennutzung::RowGroup;

/// Kinds of crop that are other land, whatever their group.
enum : std::int32_t { OtherLandKind = 99, SecondOtherLandKind = 100 };
// Element codes of the family JaNein, used to print a flag as a word.
enum YesOrNo : std::int32_t { Yes = 1, No = 2 };
enum Ownership : std::int32_t { Owned = 1, Leased = 2 };
// Compared with the difference between two days. From 1 January, 1 July is 181 days away in a
// common year and too early as an end; 2 July is 182 and enough.
constexpr int daysOfHalfAYear = 182;

const Columns cropColumns = {
    {"Parzellenname", Kind::Text},     {"Kulturname", Kind::Text},     {"Sorte", Kind::Text},
    {"Parzellenfläche", Kind::Double}, {"Kulturfläche", Kind::Double}, {"Produktion", Kind::Double},
    {"Einheit", Kind::Text},           {"Kulturtyp", Kind::Text},      {"Junganlage", Kind::Text},
    {"Überschrift", Kind::Text},       {"Zeilengruppe", Kind::Long},   {"Gruppe", Kind::Long},
    {"Elementcode", Kind::Long},       {"Reihenfolge", Kind::Long}};
const Columns cededColumns = {
    {"Grundstueckname", Kind::Text}, {"Eigentumsart", Kind::Text}, {"Flaeche", Kind::Single}};

// A parcel comes back once for each of its crops, so its area is repeated and must not be summed
// over the lines. The inner join with the kinds gives the order of the form, and also drops a crop
// whose kind isn't in that code list.
const std::string cropsOfYear =
    "SELECT parcel.Bezeichnung, parcel.Fläche AS Parzellenfläche, crop.vmGEParzelleKulturID AS ParzellenKulturID,"
    " crop.Fläche, crop.KulturNr, crop.SortenNr, crop.Feldertrag, crop.KulturTyp, crop.JunganlagenRebenObst"
    " FROM (vmGEParzelle AS parcel"
    " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID) INNER JOIN " +
    codesInOrder(Codefamilie::Kulturtypen) +
    " AS kind ON crop.KulturTyp = kind.Elementcode"
    " WHERE parcel.Betriebsjahr = :year AND parcel.SollIst = :variant AND crop.KulturTyp <> " +
    literal(KulturTyp::Vorkultur) + " AND " + inCatalogue("crop", "vmKultur", "KulturNr") + " AND " +
    notDeleted("parcel") + " AND " + notDeleted("crop") + " ORDER BY kind.Reihenfolge, crop.KulturNr";

const std::string cropInCatalogue =
    "SELECT " + nameOfCrop("crop") +
    " AS Kulturname, crop.Einheit_Standardertrag FROM vmKultur AS crop WHERE crop.KulturNr = :crop AND " +
    validInYear("crop");

// A cession needs a first day, because cededLand computes with it. The last day may be missing.
const std::string cessionsOfYear =
    "SELECT plot.Grundstueckname, cession.DatumVon, cession.DatumBis, cession.Flaeche, cession.Eigentumsart"
    " FROM vmGrundstueck AS plot"
    " INNER JOIN vmGrundstueckAbtretung AS cession ON plot.ID = cession.ID_vmGrundstueck"
    " WHERE plot.Rechnungsjahr = :year AND cession.DatumVon IS NOT NULL AND " +
    notDeleted("plot");

/// What the catalogue knows of a crop. Without a place in the structure its numbers are 0.
struct CatalogueCrop {
  std::string name, unit, heading;
  std::int32_t group, element, position;
};

// Type and crop number are set on the structure before group, element and position are read from
// it. The heading is the text of the group found there.
CatalogueCrop lookUp(const Farm& farm, const CodeTable& codes, std::int32_t number) {
  const Record crop(farm.rows(cropInCatalogue, {{"crop", number}}));
  clsvmKulturstruktur place(farm);
  place.KulturstrukturTyp(Codefamilie::Flaechengruppen);
  place.KulturNr(number);
  const std::int32_t group = place.ErstePathGruppe();
  return {.name = crop.text("Kulturname"),
          .unit = codes.unit(crop.whole("Einheit_Standardertrag")),
          .heading = codes.text(Codefamilie::Flaechengruppen, group),
          .group = group,
          .element = place.Elementcode(),
          .position = place.ReihenfolgeNr()};
}

/// A crop without an area has its whole production as its yield.
void measure(Recordset& line, const Recordset& crop) {
  // The yield is per unit of area: an area of 2.5 with a yield of 60 gives 150, and no area with
  // the same yield gives 60. Values that aren't above 0 leave their field unset.
  const double area = crop.number("Fläche"), yield = crop.number("Feldertrag");
  line["Parzellenfläche"] = crop["Parzellenfläche"];
  if (area > 0) line["Kulturfläche"] = area;
  if (yield > 0) line["Produktion"] = area > 0 ? yield * area : yield;
}

/// Puts the crops into the groups of the form.
class Grouping {
 public:
  // Keeps a reference, so the code table must outlive this object; crops() declares it first.
  explicit Grouping(const CodeTable& codes) : codes_(codes) {}

  // Expects a line already begun with AddNew and leaves Update to the caller. A kind without a
  // case below writes none of these fields, yet its line stays in the list.
  void place(Recordset& line, const Recordset& crop, const CatalogueCrop& known) const {
    const auto put = [&](RowGroup rows, const Value& heading, const Value& group, std::int32_t position) {
      line["Zeilengruppe"] = rows;
      line["Überschrift"] = heading;
      line["Gruppe"] = group;
      line["Reihenfolge"] = position;
      line["Elementcode"] = known.element;
      line["Kulturtyp"] = codes_.shortText(Codefamilie::Kulturtypen, crop.whole("KulturTyp"));
    };
    switch (crop.whole("KulturTyp")) {
      case KulturTyp::Hauptkultur:
      case KulturTyp::Dauerkultur:
      case KulturTyp::GeschuetzterAnbau:
      case KulturTyp::OekoflaecheAufAcker:
      case KulturTyp::UebrigeOekoflaeche:
        line["Junganlage"] = codes_.text(Codefamilie::JaNein, crop.flag("JunganlagenRebenObst") ? Yes : No);
        // Group 6 moves even a main or permanent crop to the other land, there without a heading.
        // The kinds 99 and 100 go there whatever their group and keep the heading.
        if (known.group == clsE50Flaechennutzung::groupOfOtherLand)
          return put(RowGroup::OtherLand, Null, known.group, known.position);
        return put(RowGroup::MainCrops, known.heading, known.group, known.position);
      case OtherLandKind:
      case SecondOtherLandKind:
        return put(RowGroup::OtherLand, known.heading, known.group, known.position);
      case KulturTyp::Zwischenkultur:
      case KulturTyp::Zweitkultur:
        // Catch and second crops share one heading and have no group. Their crop number serves as
        // position, in place of the one from the structure.
        return put(RowGroup::AdditionalCrops, additional_, Null, crop.whole("KulturNr"));
    }
  }

 private:
  const CodeTable& codes_;
  std::string additional_ = gResource->GetText("155.13");
};

}  // namespace

Recordset clsE50Flaechennutzung::crops() const {
  Recordset lines(cropColumns);
  const CodeTable codes(farm());
  const Grouping grouping(codes);
  // A crop that grows on several parcels is looked up in the catalogue once, then reused for its
  // other lines.
  Memo<std::int32_t, CatalogueCrop> catalogue;
  for (const Recordset& crop : rows(cropsOfYear)) {
    const std::int32_t number = crop.whole("KulturNr");
    const CatalogueCrop& known = catalogue.get(number, [&] { return lookUp(farm(), codes, number); });
    lines.AddNew();
    lines["Parzellenname"] = crop["Bezeichnung"];
    lines["Kulturname"] = known.name;
    lines["Sorte"] = varietyOf(farm(), crop);
    lines["Einheit"] = known.unit;
    measure(lines, crop);
    grouping.place(lines, crop, known);
    lines.Update();
  }
  return lines.Clone();
}

Recordset clsE50Flaechennutzung::cededLand() const {
  Recordset lines(cededColumns);
  const std::string owned = gResource->GetText("155.18"), leased = gResource->GetText("155.19");
  const Date firstDay = makeDate(year(), 1, 1), lastDay = makeDate(year(), 12, 31);
  for (const Recordset& cession : rows(cessionsOfYear)) {
    // Only the part of a cession within the year counts. One from 1 October of the year before to
    // 30 June begins here on 1 January, lasts 180 days in a common year and is left out.
    const Date begin = std::max(storedDay(cession, "DatumVon"), firstDay);
    // An open end counts as 31 December, as does a later one. The test comes first so that
    // storedDay is asked only for a day that exists.
    const Date end =
        cession.date("DatumBis") != Date() ? std::min(storedDay(cession, "DatumBis"), lastDay) : lastDay;
    // Also drops cessions wholly outside the year, whose clipped end lies before their begin and
    // gives a negative number of days.
    if (daysBetween(begin, end) < daysOfHalfAYear) continue;
    const std::int32_t ownership = cession.whole("Eigentumsart");
    // An ownership code other than 1 or 2 gives an empty text, and the plot is still listed.
    lines.Add({{"Grundstueckname", cession["Grundstueckname"]},
               {"Eigentumsart", ownership == Owned    ? owned
                                : ownership == Leased ? leased
                                                      : ""},
               {"Flaeche", cession["Flaeche"]}});
  }
  return lines.Clone();
}

}  // namespace vmreport
