/*
 * Answers questions about the previous crops of the main crop set by ObjektID(). The single values
 * share one record, read at the first question and kept until ObjektID() is called again. The two
 * lists and ParzellenID() query anew at each call, and the lists are built on the same column set,
 * of which the soil-cover list fills only name, code and area.
 */
#include "land/clsVorkultur.h"

#include "land/CoverCodes.h"
#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKultursorte.h"

namespace vmreport {

namespace {

const Columns columns = {{"VorkulturName", Kind::Text, 50},         {"VorkulturSorte", Kind::Text, 50},
                         {"VorkulturZusatz", Kind::Text, 50},       {"VorkulturCode", Kind::Text, 20},
                         {"VorkulturFlaeche", Kind::Double},        {"VorkulturErtrag", Kind::Double},
                         {"VorkulturLetztesErntedatum", Kind::Date}};

// Descending order puts the latest of all harvests first, whether it is a first or a further one.
const std::string lastHarvest =
    "SELECT TOP 1 MassnahmeDatum FROM vmMassnahme AS measure"
    " WHERE vmGEParzelleKulturID = :parcelCrop AND Massnahmentyp IN (" +
    literal(Massnahmentyp::Ernte, Massnahmentyp::WeitereErnte) + ") AND " + notDeleted("measure") +
    " ORDER BY MassnahmeDatum DESC";

// Goes by the order of the parcels, not by crop name, so with several previous crops the key can
// differ from that of KulturID().
const std::string lastLink =
    "SELECT TOP 1 link.VorkulturID FROM vmGEParzelleVorkultur AS link"
    " INNER JOIN vmGEParzelle AS parcel ON link.vmParzelleID = parcel.vmParzelleID"
    " WHERE link.vmGEParzelleKulturID = :parcelCrop AND link.KulturTyp = " +
    literal(KulturTyp::Vorkultur) + " AND " + isCurrentParcel("parcel") + " AND " + notDeleted("link") +
    " ORDER BY parcel.ReihenfolgeNr DESC";

}  // namespace

// The record is kept even if it holds no crop, so the query is not repeated. A year or language
// set after the first question does not reach it until ObjektID() drops the record.
const Record& clsVorkultur::first() const {
  if (!first_) first_ = trap([&] { return Record(cropsWithVariety(mainCrop_)); });
  return *first_;
}

// The blank is put in even if one of the parts is empty.
std::string clsVorkultur::Sorte() const {
  return first().text("Kultursorte") + " " + first().text("Zusatz");
}

std::string clsVorkultur::ParzellenID() const {
  return lookup<std::string>(lastLink, {{"parcelCrop", key(mainCrop_)}});
}

Recordset clsVorkultur::CloneRSBodenbedeckungVorkulturen() const {
  return collectRows(columns, [&](Recordset& result) {
    // The filter below lets a single code through, so its short text is the same for each row and
    // is read once.
    const std::string code = clsvmEigenschaft(farm()).GetText(
        Codefamilie::Anbauformen, Saattermin::ErnteNachAugust, clsvmEigenschaft::Kurztext);
    for (Recordset& crop : crops(mainCrop_)) {
      // Maisanbauform is the field that tells here whether the crop was harvested late enough.
      if (crop.whole("Maisanbauform") != Saattermin::ErnteNachAugust) continue;
      result.Add({{"VorkulturName", crop.text("Kulturname")},
                  {"VorkulturCode", code},
                  {"VorkulturFlaeche", crop.number("Kulturflaeche")}});
    }
  });
}

Recordset clsVorkultur::CloneRSVorkulturen() {
  return collectRows(columns, [&](Recordset& result) {
    clsvmKultursorte variety(farm());
    for (Recordset& crop : crops(mainCrop_)) {
      // Set inside the loop, so a list without rows leaves VorKulturTyp() as it was.
      kind_ = Vorkultur;
      // The reader is shared by all rows; both numbers must be set before the name is asked for,
      // or it would belong to the crop before.
      variety.KulturNr(crop.whole("KulturNr"));
      variety.SortenNr(crop.whole("SortenNr"));
      // The harvest date is looked up under last year's parcel crop, not under the key of the
      // previous crop itself.
      const std::string lastYear = crop.text("VorjahresParzelleKulturID");
      result.Add(
          {{"VorkulturName", crop.text("Kulturname")},
           {"VorkulturSorte", variety.Sortenbezeichnung()},
           {"VorkulturZusatz", crop.text("Zusatz")},
           {"VorkulturFlaeche", crop.number("Kulturflaeche")},
           {"VorkulturErtrag", crop.number("Feldertrag")},
           {"VorkulturLetztesErntedatum", lookup<Date>(lastHarvest, {{"parcelCrop", key(lastYear)}})}});
    }
  });
}

}  // namespace vmreport
