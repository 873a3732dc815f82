/*
 * Lists the parcels by name with a row per crop, and adds up the crop areas on the way. CloneRS
 * resets the sum and lets Berechnen fill the rows; adviser and agricultural area are fetched once
 * before the loop and repeated in every row. The total belongs to the latest CloneRS and is 0
 * before the first.
 */
#include "fertilisationplan/lists/clsDPParzellen.h"

#include "land/ParcelCrops.h"
#include "land/clsFlaechen.h"
#include "refdata/CodeTable.h"
#include "refdata/clsvmBetrieb.h"

namespace vmreport {

namespace {

const Columns columns = {{"ParzellenID", Kind::Text, 50},    {"ParzellenKulturID", Kind::Text, 50},
                         {"ParzellenName", Kind::Text, 50},  {"KulturTyp", Kind::Text, 50},
                         {"KulturName", Kind::Text, 100},    {"NotLN_Code", Kind::Text, 5},
                         {"Beratername", Kind::Text, 100},   {"KulturNr", Kind::Long},
                         {"Parzellenflaeche", Kind::Single}, {"Kulturflaeche", Kind::Single},
                         {"KulturErtrag", Kind::Long},       {"LN", Kind::Single}};

/// A crop whose kind the farmer has not chosen yet is listed; a previous crop is not.
const std::string listedCrops =
    selectParcelCrops() + " AND (crop.KulturTyp IS NULL OR crop.KulturTyp = 0 OR crop.KulturTyp BETWEEN " +
    literal(KulturTyp::Zwischenkultur) + " AND " + literal(KulturTyp::UebrigeOekoflaeche) +
    ") ORDER BY Parzellenname";

}  // namespace

Recordset clsDPParzellen::CloneRS() {
  // Must come before the rows are collected, or a repeated call would count the areas twice.
  totalArea_ = 0;
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

void clsDPParzellen::Berechnen(Recordset& result) {
  const std::string adviser = clsvmBetrieb(farm()).Beratername();
  const float agricultural = computed<clsFlaechen>(farm()).LNFlaeche();
  const CodeTable codes(farm());

  for (Recordset& crop : rows(listedCrops)) {
    // The query lets crops with a null or 0 kind through, so the text and the mark below are also
    // asked for where no kind was chosen.
    const std::int32_t kind = crop.whole("KulturTyp");
    // Parzellenflaeche repeats for every crop of the parcel. A parcel of 4 ha with crops on 3 ha
    // and 1 ha shows 4 twice, so that column must not be summed.
    result.Add({{"ParzellenID", crop["ParzellenID"]},
                {"ParzellenKulturID", crop.text("ParzellenKulturID")},
                {"ParzellenName", crop["Parzellenname"]},
                {"KulturTyp", codes.text(Codefamilie::Kulturtypen, kind)},
                {"KulturName", crop.text("Kulturname")},
                {"NotLN_Code", isCountedElsewhere(kind) ? Value("*") : Null},
                {"Beratername", adviser},
                {"KulturNr", crop.whole("KulturNr")},
                {"Parzellenflaeche", crop["Parzellenflaeche"]},
                {"Kulturflaeche", crop.number("Kulturflaeche")},
                {"KulturErtrag", crop.number("Feldertrag")},
                {"LN", agricultural}});
    // Adds the area of the crop and not of the parcel, so the parcel above contributes 3 + 1 = 4.
    totalArea_ += crop.single("Kulturflaeche");
  }
}

}  // namespace vmreport
