#pragma once

#include <string>

namespace vmreport {

// What many statements share, for a table or its alias.

/// Rows that the farmer deleted stay in their table, marked.
inline std::string notDeleted(const std::string& table) {
  return "(" + table + ".deleted = FALSE OR " + table + ".deleted IS NULL)";
}

/// Takes the farm year as a parameter.
inline std::string validInYear(const std::string& table) {
  return "? BETWEEN " + table + ".GueltigAbJahr AND " + table + ".GueltigBisJahr";
}

/// The name of a table's crop; its number where the catalogue has no name in the language and year, since a
/// crop must not vanish from a check. Takes the language and, unless another year is meant, the farm year as
/// parameters.
inline std::string nameOfCrop(const std::string& table, const std::string& year = "?") {
  return "Nz((SELECT TOP 1 name.Bezeichnung FROM vmKulturbezeichnung AS name WHERE name.KulturNr = " + table +
         ".KulturNr AND name.Sprache = ? AND " + year +
         " BETWEEN name.GueltigAbJahr AND name.GueltigBisJahr), " + table + ".KulturNr)";
}

/// Previous and catch crops stand in the same table.
inline std::string isMainCrop(const std::string& table) {
  return table + ".KulturTyp IN (3, 5, 6, 7, 8)";
}

/// The main crops of a farm year and plan variant, which are its parameters, as "crop" on their "parcel".
inline std::string fromMainCrops() {
  return " FROM vmGEParzelle AS parcel"
         " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID"
         " WHERE parcel.Betriebsjahr = ? AND parcel.SollIst = ? AND " +
         isMainCrop("crop") + " AND " + notDeleted("parcel") + " AND " + notDeleted("crop");
}

}  // namespace vmreport
