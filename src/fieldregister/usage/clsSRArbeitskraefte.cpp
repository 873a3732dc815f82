/*
 * Lists the labour recorded in the field journal and adds up its cost. CloneRS resets the total
 * and has Berechnen run one query, narrowed by the selection if there is one. The rows are matched
 * with the farm's workers, and codes are turned into texts. KostenTotalJahr reads the sum that the
 * last CloneRS left, so it must be called afterwards.
 */
#include "fieldregister/usage/clsSRArbeitskraefte.h"

#include "fieldregister/sheets/Workers.h"
#include "fieldregister/usage/JournalDetails.h"
#include "frame/Rounding.h"
#include "refdata/CodeTable.h"

namespace vmreport {

namespace {

const Columns columns = {{"ArbeitskraftID", Kind::Text, 50},
                         {"AKNameVorname", Kind::Text, 100},
                         {"ParzellenName", Kind::Text, 50},
                         {"KulturName", Kind::Text, 70},
                         {"MassnahmenTyp", Kind::Text, 100},
                         {"MassnahmeDetail", Kind::Text, 100},
                         {"Datum", Kind::Date},
                         {"AnzahlStunden", Kind::Double},
                         {"KostenAnsatz", Kind::Double},
                         {"KostenTotal", Kind::Double}};

// SQL multiplies hours by rate: 8 at 30 gives 240, but the product is NULL as soon as one of them
// is.
const std::string labour =
    "SELECT detail.vmArbeitskraftID, parcel.Bezeichnung, " + nameOfCrop("crop") +
    " AS Kulturname, measure.Massnahmentyp, measure.Massnahme, measure.MassnahmeDatum, detail.Menge,"
    " detail.Preis, detail.Menge * detail.Preis AS KostenTotal" +
    fromJournalDetails() + " AND detail.vmArbeitskraftID IS NOT NULL";
/// The dialog offers the crops that the catalogue knows, but no previous ones.
const std::string isOffered = "(Nz(crop.KulturTyp, 0) > " + literal(KulturTyp::Vorkultur) + " AND " +
                              inCatalogue("crop", "vmKulturbezeichnung", "KulturNr") + ")";
// With 'P1','K1' chosen and K1, K2 and K3 on P1, of which only K3 is not offered, K1 passes by its
// own key and K3 through its parcel, while K2 is left out. It must stay below isOffered, whose
// text it takes in when the program starts.
const std::string isChosen =
    " AND (crop.vmGEParzelleKulturID IN :chosen"
    " OR (parcel.vmParzelleID IN :chosen AND NOT " +
    isOffered + "))";
constexpr auto order =
    " ORDER BY measure.MassnahmeDatum, detail.vmArbeitskraftID, parcel.Bezeichnung, crop.KulturNr, measure.Massnahme";

}  // namespace

Recordset clsSRArbeitskraefte::CloneRS() {
  // Berechnen only adds to the total, so without this a second call would turn 240 into 480.
  total_ = 0;
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

// Rounds the sum once, so the result can differ from row costs that are rounded one by one and
// then added.
std::int32_t clsSRArbeitskraefte::KostenTotalJahr() const {
  return inColumn("KostenTotalJahr", [&] { return toWholeFrancs(total_); });
}

void clsSRArbeitskraefte::Berechnen(Recordset& result) {
  const Workers workers(farm());
  const CodeTable codes(farm());

  const std::string chosen = selection_.empty() ? "" : isChosen;
  for (const Recordset& work : rows(labour + chosen + order, {{"chosen", listOf(itemsOf(selection_))}})) {
    const Workers::Worker* worker = workers.find(work["vmArbeitskraftID"]);
    // Work of a deleted or unknown worker gets no row, and since the total is added to further
    // down, its cost is left out there too.
    if (!worker || worker->deleted) continue;
    result.Add({{"ArbeitskraftID", work["vmArbeitskraftID"]},
                {"AKNameVorname", worker->name + " " + worker->firstName},
                {"ParzellenName", work["Bezeichnung"]},
                {"KulturName", work.text("Kulturname")},
                {"MassnahmenTyp", codes.text(Codefamilie::Massnahmentypen, work.whole("Massnahmentyp"))},
                {"MassnahmeDetail", codes.text(Codefamilie::Massnahmen, work.whole("Massnahme"))},
                {"Datum", work["MassnahmeDatum"]},
                {"AnzahlStunden", work["Menge"]},
                {"KostenAnsatz", work["Preis"]},
                {"KostenTotal", work["KostenTotal"]}});
    total_ += work.number("KostenTotal");
  }
}

}  // namespace vmreport
