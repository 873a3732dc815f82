/*
 * Reads the crops tied to a main crop by links of one kind, which the derived class fixes at
 * construction. Two statements are put together from the same tables, conditions and order, so
 * they find the same crops and differ only in the variety column.
 */
#include "land/clsVorangehendeKultur.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

// The area is the link's, while yield, variety number and cultivation codes come from the linked
// crop's own record.
const std::string columns =
    "SELECT " + nameOfCrop("link") +
    " AS Kulturname, link.VorkulturID, link.KulturTyp, link.Fläche AS Kulturflaeche,"
    " crop.KulturNr, crop.SortenNr, crop.Zusatz, crop.Feldertrag, crop.VorjahresParzelleKulturID,"
    " crop.Maisanbauform, crop.ErnteZwischenkultur, crop.Aussaattechnik";
// The parcel is that of the preceding crop, so the check for year and variant applies to its
// record and not to the main crop's.
const std::string tables =
    "(vmGEParzelleVorkultur AS link"
    " INNER JOIN vmGEParzelleKultur AS crop ON link.VorkulturID = crop.vmGEParzelleKulturID)"
    " INNER JOIN vmGEParzelle AS parcel ON crop.vmParzelleID = parcel.vmParzelleID";
/// A crop may lack its name in the user's language, but must be a crop of the catalogue.
const std::string conditions =
    " WHERE link.vmGEParzelleKulturID = :parcelCrop AND link.KulturTyp = :kind AND " +
    isCurrentParcel("parcel") + " AND " + notDeleted("link") + " AND " + notDeleted("crop") + " AND " +
    inCatalogue("link", "vmKulturbezeichnung", "KulturNr");
const std::string order = " ORDER BY Kulturname";

const std::string preceding = columns + " FROM " + tables + conditions + order;

// A subselect keeps a crop whose variety the catalogue lacks, where an inner join would drop it. A
// missing year is replaced by the year asked for and so sets no limit: for 2016, a variety valid
// from 2010 without an end is tested as 2016 between 2010 and 2016.
const std::string precedingWithVariety =
    columns +
    ", (SELECT TOP 1 variety.Bezeichnung FROM vmKultursorte AS variety"
    " WHERE variety.KulturNr = crop.KulturNr AND variety.SortenNr = crop.SortenNr"
    " AND :year BETWEEN Nz(variety.SorteGueltigAbJahr, :year) AND Nz(variety.SorteGueltigBisJahr, :year)"
    " AND Nz(variety.Sprache, :language) = :language) AS Kultursorte FROM " +
    tables + conditions + order;

}  // namespace

Recordset clsVorangehendeKultur::crops(const std::string& mainCrop) const {
  return rows(preceding, {{"parcelCrop", key(mainCrop)}, {"kind", kind_}});
}

Recordset clsVorangehendeKultur::cropsWithVariety(const std::string& mainCrop) const {
  return rows(precedingWithVariety, {{"parcelCrop", key(mainCrop)}, {"kind", kind_}});
}

}  // namespace vmreport
