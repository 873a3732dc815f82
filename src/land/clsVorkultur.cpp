#include "land/clsVorkultur.h"

#include "refdata/Codes.h"
#include "refdata/Conditions.h"
#include "refdata/clsvmEigenschaft.h"
#include "refdata/clsvmKultursorte.h"

namespace vmreport {

namespace {

/// Previous crops that stood until autumn carry this code in the place of a cultivation form.
constexpr std::int32_t harvestedLate = 4;

const Columns columns = {{"VorkulturName", Kind::Text, 50},         {"VorkulturSorte", Kind::Text, 50},
                         {"VorkulturZusatz", Kind::Text, 50},       {"VorkulturCode", Kind::Text, 20},
                         {"VorkulturFlaeche", Kind::Double},        {"VorkulturErtrag", Kind::Double},
                         {"VorkulturLetztesErntedatum", Kind::Date}};

const std::string lastHarvest =
    "SELECT TOP 1 MassnahmeDatum FROM vmMassnahme AS measure"
    " WHERE vmGEParzelleKulturID = ? AND Massnahmentyp IN (5, 6) AND " +
    notDeleted("measure") + " ORDER BY MassnahmeDatum DESC";

const std::string lastLink =
    "SELECT TOP 1 link.VorkulturID FROM vmGEParzelleVorkultur AS link"
    " INNER JOIN vmGEParzelle AS parcel ON link.vmParzelleID = parcel.vmParzelleID"
    " WHERE link.vmGEParzelleKulturID = ? AND link.KulturTyp = 1"
    " AND parcel.Betriebsjahr = ? AND parcel.SollIst = ? AND " +
    notDeleted("link") + " AND " + notDeleted("parcel") + " ORDER BY parcel.ReihenfolgeNr DESC";

}  // namespace

const Record& clsVorkultur::first() const {
  if (!first_) first_ = trap([&] { return Record(cropsWithVariety(mainCrop_)); });
  return *first_;
}

std::string clsVorkultur::Sorte() const {
  return first().text("Kultursorte") + " " + first().text("Zusatz");
}

std::string clsVorkultur::ParzellenID() const {
  return lookup(lastLink, {key(mainCrop_), year(), variant()}, "");
}

Recordset clsVorkultur::CloneRSBodenbedeckungVorkulturen() const {
  Recordset result(columns);
  trap([&] {
    const std::string code =
        clsvmEigenschaft(farm()).GetText(Anbauformen, harvestedLate, clsvmEigenschaft::Kurztext);
    for (Recordset& crop : crops(mainCrop_)) {
      if (valueOr(crop["Maisanbauform"], 0) != harvestedLate) continue;
      result.Add({{"VorkulturName", valueOr(crop["Kulturname"], "")},
                  {"VorkulturCode", code},
                  {"VorkulturFlaeche", valueOr(crop["Kulturflaeche"], 0.0)}});
    }
  });
  result.MoveFirst();
  return result;
}

Recordset clsVorkultur::CloneRSVorkulturen() {
  Recordset result(columns);
  trap([&] {
    clsvmKultursorte variety(farm());
    for (Recordset& crop : crops(mainCrop_)) {
      kind_ = Vorkultur;
      variety.KulturNr(valueOr(crop["KulturNr"], 0));
      variety.SortenNr(valueOr(crop["SortenNr"], 0));
      const std::string lastYear = valueOr(crop["VorjahresParzelleKulturID"], "");
      result.Add({{"VorkulturName", valueOr(crop["Kulturname"], "")},
                  {"VorkulturSorte", variety.Sortenbezeichnung()},
                  {"VorkulturZusatz", valueOr(crop["Zusatz"], "")},
                  {"VorkulturFlaeche", valueOr(crop["Kulturflaeche"], 0.0)},
                  {"VorkulturErtrag", valueOr(crop["Feldertrag"], 0.0)},
                  {"VorkulturLetztesErntedatum", lookup(lastHarvest, {key(lastYear)}, Date())}});
    }
  });
  result.MoveFirst();
  return result;
}

}  // namespace vmreport
