/*
 * Builds the field sheet of the chosen parcel crops and, beside it, the list of their previous and
 * catch crops. For each crop it gathers the head, the biodiversity areas and the earlier crops,
 * computes the measures, fetches the planned need where a fertilisation calls for it, and writes
 * the lines. The objects for measures and plan serve all crops of a run and hold one crop at a
 * time. The sheet is local to a call, whereas the list of earlier crops is a member that a call
 * starts anew.
 */
#include "fieldregister/sheets/clsSGParzellenblatt.h"

#include <algorithm>

#include "fertilisationplan/plan/clsDPDuengeplanSub.h"
#include "fieldregister/sheets/SheetColumns.h"
#include "land/ParcelCrops.h"
#include "land/clsSROekoflaechen.h"
#include "land/clsVorkultur.h"
#include "land/clsZwischenkultur.h"
#include "platform/Dates.h"
#include "refdata/CodeTable.h"

namespace vmreport {

namespace {

const Columns earlierColumns = {{"ParzellenKulturID", Kind::Text, 50}, {"VKulturName", Kind::Text, 50},
                                {"VKulturSorte", Kind::Text, 100},     {"VKulturflaeche", Kind::Single},
                                {"VKulturErtrag", Kind::Long},         {"VKulturErntedatum", Kind::Date},
                                {"ZWKulturName", Kind::Text, 50},      {"ZWKulturSorte", Kind::Text, 100},
                                {"ZWKulturflaeche", Kind::Single},     {"ZWKulturErtrag", Kind::Long}};

/// A variety that names no years or no language holds for all.
constexpr auto nameOfVariety =
    "SELECT Bezeichnung FROM vmKultursorte WHERE KulturNr = :crop AND SortenNr = :variety"
    " AND :year BETWEEN Nz(SorteGueltigAbJahr, :year) AND Nz(SorteGueltigBisJahr, :year)"
    " AND Nz(Sprache, :language) = :language";

// Fills what the row and the variety's name give; the kind's name, the biodiversity, the earlier
// crops and the need are left to the caller.
SheetCrop cropOf(const Farm& farm, const Recordset& row) {
  const Value variety =
      farm.firstValue(nameOfVariety, {{"crop", row["KulturNr"]}, {"variety", row["SortenNr"]}});
  SheetCrop crop;
  crop.parcelId = row.text("ParzellenID");
  crop.parcelName = row.text("Parzellenname");
  crop.parcelArea = row.single("Parzellenflaeche");
  crop.id = row.text("ParzellenKulturID");
  crop.name = row.text("Kulturname");
  // The blank is put in even if one side is empty, so a crop without a known variety starts with
  // it.
  crop.variety = toText(NZ(variety, "")) + " " + row.text("Zusatz");
  crop.kind = row.whole("KulturTyp");
  crop.area = row.single("Kulturflaeche");
  return crop;
}

/// The first areas of the parcel by their type, and the trees of all its areas.
Biodiversity biodiversityOf(const Farm& farm, const std::string& parcel) {
  clsSROekoflaechen areas(farm);
  areas.Berechnen(parcel, "");
  Biodiversity shown;
  auto place = shown.areas.begin();
  for (const Recordset& area : areas.CloneRS()) {
    // Of five areas the last two are left out; with a single area the other two places keep an
    // empty name and 0 hectares.
    if (place == shown.areas.end()) break;
    *place++ = {area.text("Oekoname"), area.single("Oekoflaeche")};
  }
  shown.highStemTrees = inColumn("Hochstammbaeume", [&] { return toLong(areas.Hochstammbaeume()); });
  shown.singleTrees = inColumn("Einzelbaeume", [&] { return toLong(areas.Einzelbaeume()); });
  return shown;
}

/// Lists the crop's previous and catch crops, and notes in it whether it has any.
void addEarlierCrops(const Farm& farm, SheetCrop& crop, Recordset& list) {
  clsVorkultur previousCrops(farm);
  previousCrops.ObjektID(crop.id);
  for (const Recordset& row : previousCrops.CloneRSVorkulturen()) {
    // A row of the list holds either a previous crop or a catch crop and leaves the other's
    // columns unset. A parcel crop with two previous crops and one catch crop thus gets three
    // rows, joined by its ParzellenKulturID.
    list.Add({{"ParzellenKulturID", crop.id},
              {"VKulturName", row["VorkulturName"]},
              {"VKulturSorte", row.text("VorkulturSorte") + " " + row.text("VorkulturZusatz")},
              {"VKulturflaeche", row["VorkulturFlaeche"]},
              {"VKulturErntedatum", dateOrNull(row.date("VorkulturLetztesErntedatum"))}});
  }
  crop.previousKind = previousCrops.VorKulturTyp();

  clsZwischenkultur catchCrops(farm);
  catchCrops.ObjektID(crop.id);
  for (const Recordset& row : catchCrops.CloneRSZwischenkulturen()) {
    list.Add({{"ParzellenKulturID", crop.id},
              {"ZWKulturName", row["ZwischenkulturName"]},
              {"ZWKulturSorte", row.text("ZwischenkulturSorte") + " " + row.text("ZwischenkulturZusatz")},
              {"ZWKulturflaeche", row["ZwischenkulturFlaeche"]}});
  }
  crop.catchKind = catchCrops.ZwischenKulturTyp();
}

Nutrients needOf(const SheetCrop& crop, clsDPDuengeplanSub& plan) {
  // Both keys must be set before the computation, as the plan still has those of the crop before.
  plan.ParzellenID(crop.parcelId);
  plan.ParzellenKulturID(crop.id);
  plan.Berechnen();
  return plan.figures().totalNeed;
}

}  // namespace

clsSGParzellenblatt::clsSGParzellenblatt(Farm farm)
    : FarmReader(std::move(farm)), earlierCrops_(earlierColumns) {}

Recordset clsSGParzellenblatt::CloneRS() {
  // Without a new list, a second call would add its rows to those of the first.
  earlierCrops_ = Recordset(earlierColumns);
  Recordset sheet = emptySheet();
  // Lines go straight into the sheet, so after an error it still has those of the crops finished
  // before.
  trap([&] { Berechnen(sheet); });
  return sheet.Clone();
}

/// Previous crops have their sheet in the year before.
Recordset clsSGParzellenblatt::chosenCrops() const {
  // The variant is changed in a copy, so only the choice of crops uses it; measures, plan and
  // areas keep the farm's own variant.
  Farm actual = farm();
  actual.variant = actualVariant;
  return selectedParcelCrops(actual, KulturTyp::Zwischenkultur, selection_);
}

void clsSGParzellenblatt::Berechnen(Recordset& sheet) {
  const CodeTable codes(farm());
  // Several chosen crops can lie on one parcel; its areas are then computed once and copied into
  // each crop.
  Memo<std::string, Biodiversity> biodiversity;
  clsSGMassnahmen measures(farm());
  clsDPDuengeplanSub plan(farm());

  for (const Recordset& row : chosenCrops()) {
    SheetCrop crop = cropOf(farm(), row);
    crop.kindName = codes.text(Codefamilie::Kulturtypen, crop.kind);
    crop.biodiversity =
        biodiversity.get(crop.parcelId, [&] { return biodiversityOf(farm(), crop.parcelId); });
    addEarlierCrops(farm(), crop, earlierCrops_);

    // The plain computation sums harvests only, so on that sheet the costs stay 0 and the margin
    // is the harvest's revenue.
    if (type_ == Plain) measures.BerechnenParzellenblatt(crop.parcelId, crop.id, row.whole("KulturNr"));
    if (type_ == Detailed) measures.BerechnenSGParzellenblatt(crop.parcelId, crop.id, row.whole("KulturNr"));
    // Only a fertilisation shows the plan's need.
    if (std::ranges::count(measures.measures(), Massnahmentyp::Duengung, &MeasureRow::type) > 0)
      crop.need = needOf(crop, plan);

    // The lines point into crop and measures, so they must be written in this pass, before the
    // crop ends and the next computation replaces the rows. The need has to be set by now, because
    // the sums copy it while the lines are made.
    WriteDataToDummyReportData(FillParzellenArray(crop, measures), sheet);
  }
}

}  // namespace vmreport
