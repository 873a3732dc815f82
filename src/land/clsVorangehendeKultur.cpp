#include "land/clsVorangehendeKultur.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string columns =
    "SELECT " + nameOfCrop("link") +
    " AS Kulturname, link.VorkulturID, link.KulturTyp, link.Fläche AS Kulturflaeche,"
    " crop.KulturNr, crop.SortenNr, crop.Zusatz, crop.Feldertrag, crop.VorjahresParzelleKulturID,"
    " crop.Maisanbauform, crop.ErnteZwischenkultur, crop.Aussaattechnik";
const std::string tables =
    "(vmGEParzelleVorkultur AS link"
    " INNER JOIN vmGEParzelleKultur AS crop ON link.VorkulturID = crop.vmGEParzelleKulturID)"
    " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID";
/// A crop may lack its name in the user's language, but must be a crop of the catalogue.
const std::string conditions =
    " WHERE link.vmGEParzelleKulturID = :parcelCrop AND link.KulturTyp = :kind"
    " AND parcel.Betriebsjahr = :year AND parcel.SollIst = :variant AND " +
    notDeleted("link") + " AND " + notDeleted("crop") + " AND " + notDeleted("parcel") + " AND " +
    inCatalogue("link", "vmKulturbezeichnung", "KulturNr");
const std::string order = " ORDER BY Kulturname";

const std::string preceding = columns + " FROM " + tables + conditions + order;
const std::string precedingWithVariety =
    columns + ", variety.Bezeichnung AS Kultursorte FROM (" + tables +
    ") LEFT JOIN vmKultursorte AS variety"
    " ON crop.KulturNr = variety.KulturNr AND crop.SortenNr = variety.SortenNr" +
    conditions +
    " AND (variety.Sprache = :language OR variety.Sprache IS NULL)"
    " AND (variety.SorteGueltigAbJahr <= :year OR variety.SorteGueltigAbJahr IS NULL)"
    " AND (variety.SorteGueltigBisJahr >= :year OR variety.SorteGueltigBisJahr IS NULL)" +
    order;

}  // namespace

Recordset clsVorangehendeKultur::crops(const std::string& mainCrop) const {
  return rows(preceding, {{"parcelCrop", key(mainCrop)}, {"kind", kind_}});
}

Recordset clsVorangehendeKultur::cropsWithVariety(const std::string& mainCrop) const {
  return rows(precedingWithVariety, {{"parcelCrop", key(mainCrop)}, {"kind", kind_}});
}

}  // namespace vmreport
