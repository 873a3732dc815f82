/*
 * Builds the query for crops on parcels and answers questions about single crops.
 * selectParcelCrops is the common base: its text ends inside the WHERE clause, so callers can
 * append further conditions with AND and then an ORDER BY. The column names it gives out are what
 * varietyOf reads and what the sort orders rely on, so renaming one affects them all.
 */
#include "land/ParcelCrops.h"

#include "refdata/Conditions.h"
#include "refdata/clsvmKultursorte.h"

namespace vmreport {

// The text in join follows the parenthesised join of the two tables and can refer to them as
// parcel and crop.
std::string selectParcelCrops(const std::string& join) {
  return "SELECT parcel.vmParzelleID AS ParzellenID, parcel.Bezeichnung AS Parzellenname,"
         " parcel.Fläche AS Parzellenflaeche, parcel.Düngebeschränkung,"
         " crop.vmGEParzelleKulturID AS ParzellenKulturID, " +
         nameOfCrop("crop") +
         " AS Kulturname, crop.KulturNr, crop.KulturTyp, crop.SortenNr, crop.Fläche AS Kulturflaeche,"
         " crop.Zusatz, crop.Feldertrag FROM (vmGEParzelle AS parcel"
         " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID) " +
         join + " WHERE " + isCurrentParcel("parcel") + " AND " + notDeleted("crop") + " AND " +
         inCatalogue("crop", "vmKulturbezeichnung", "KulturNr");
}

std::string cropNameOf(const Farm& farm, const std::string& parcelCrop) {
  // Built on the first call and kept, since only the parameter differs between calls.
  static const std::string name =
      "SELECT " + nameOfCrop("crop") +
      " FROM vmGEParzelleKultur AS crop WHERE vmGEParzelleKulturID = :parcelCrop AND " + notDeleted("crop") +
      " AND " + inCatalogue("crop", "vmKulturbezeichnung", "KulturNr");
  return valueOr<std::string>(farm.firstValue(name, {{"parcelCrop", key(parcelCrop)}}));
}

// The current row must have KulturNr, SortenNr and ParzellenKulturID, as the rows of
// selectParcelCrops do.
std::string varietyOf(const Farm& farm, const Recordset& parcelCrop) {
  clsvmKultursorte variety(farm);
  variety.KulturNr(parcelCrop.whole("KulturNr"));
  variety.SortenNr(parcelCrop.whole("SortenNr"));
  variety.KulturID(parcelCrop.text("ParzellenKulturID"));
  return variety.Sortenbezeichnung();
}

Recordset selectedParcelCrops(const Farm& farm, std::int32_t firstKind, const std::string& selection,
                              const std::string& join) {
  constexpr std::int32_t lastKind = 100;
  // Both bounds are included: a firstKind of 1 takes the kinds 1 to 100.
  const std::string crops = selectParcelCrops(join) + " AND crop.KulturTyp BETWEEN " +
                            std::to_string(firstKind) + " AND " + std::to_string(lastKind);
  // The id after the name keeps the crops of two parcels with the same name from mixing.
  const std::string byName = " ORDER BY Parzellenname, ParzellenID, Kulturname";
  // An empty selection means no restriction, so all crops of these kinds are returned rather than
  // none.
  if (selection.empty()) return farm.rows(crops + byName);
  return farm.rows(crops + " AND crop.vmGEParzelleKulturID IN :chosen" + byName,
                   {{"chosen", listOf(itemsOf(selection))}});
}

}  // namespace vmreport
