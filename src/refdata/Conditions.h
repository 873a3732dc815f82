#pragma once

#include <string>

#include "refdata/Codes.h"

namespace vmreport {

// What many statements share, for a table or its alias.

/// Rows that the farmer deleted stay in their table, marked.
inline std::string notDeleted(const std::string& table) {
  return "(" + table + ".deleted = FALSE OR " + table + ".deleted IS NULL)";
}

/// The row does not belong to a deleted one: ownerNotDeleted("crop", "vmGEParzelle", "vmParzelleID"). Unlike
/// an inner join it keeps a row that belongs to none.
inline std::string ownerNotDeleted(const std::string& table, const std::string& owners,
                                   const std::string& key) {
  return "NOT EXISTS (SELECT owning." + key + " FROM " + owners + " AS owning WHERE owning." + key + " = " +
         table + "." + key + " AND NOT " + notDeleted("owning") + ")";
}

inline std::string notOnDeletedParcel(const std::string& table) {
  return ownerNotDeleted(table, "vmGEParzelle", "vmParzelleID");
}

/// In the farm year, unless a column or parameter with another year is given.
inline std::string validInYear(const std::string& table, const std::string& year = ":year") {
  return year + " BETWEEN " + table + ".GueltigAbJahr AND " + table + ".GueltigBisJahr";
}

/// From the day of :from to the end of the day of :to, whatever time of day the three have. The column stands
/// alone, so that its index serves.
inline std::string inPeriod(const std::string& column) {
  return "(" + column + " >= Int(CDate(:from)) AND " + column + " < Int(CDate(:to)) + 1)";
}

/// Up to the end of the day of :to.
inline std::string upToDay(const std::string& column) {
  return column + " < Int(CDate(:to)) + 1";
}

/// The catalogue has the table's record in the year: inCatalogue("crop", "vmKultur", "KulturNr"). Unlike a
/// join it leaves the record single where the catalogue has it twice.
inline std::string inCatalogue(const std::string& table, const std::string& catalogue,
                               const std::string& key) {
  return "EXISTS (SELECT known." + key + " FROM " + catalogue + " AS known WHERE known." + key + " = " +
         table + "." + key + " AND " + validInYear("known") + ")";
}

// Names are looked up, not joined: a record without a translation stays and stands by its number, and one
// with two counts once.

/// The column of the first row of `names` that is in the user's language and fits the condition, which calls
/// that row "name".
inline std::string nameOrNumber(const std::string& names, const std::string& column,
                                const std::string& condition, const std::string& number) {
  return "Nz((SELECT TOP 1 name." + column + " FROM " + names + " AS name WHERE " + condition +
         " AND name.Sprache = :language), " + number + ")";
}

inline std::string nameOfCrop(const std::string& table, const std::string& year = ":year") {
  return nameOrNumber("vmKulturbezeichnung", "Bezeichnung",
                      "name.KulturNr = " + table + ".KulturNr AND " + validInYear("name", year),
                      table + ".KulturNr");
}

/// For a row of vmProdukt.
inline std::string nameOfProduct(const std::string& table) {
  return nameOrNumber("vmProduktBezeichnung", "Bezeichnung", "name.ProduktID = " + table + ".ProduktID",
                      table + ".ProduktNr");
}

/// For a row of vmProduktBetrieb.
inline std::string nameOfOwnProduct(const std::string& table) {
  return nameOrNumber("vmProduktBetriebBezeichnung", "Bezeichnung",
                      "name.ProduktBetriebID = " + table + ".ProduktBetriebID AND " + notDeleted("name"),
                      table + ".ProduktNr");
}

/// For a column, written with its table, that holds an element of the family.
inline std::string nameOfCode(Codefamilie family, const std::string& column) {
  return nameOrNumber(
      "vmEigenschaft", "Text",
      "name.Typ = " + literal(family) + " AND name.Elementcode = " + column + " AND " + validInYear("name"),
      column);
}

/// The parcel is one of the farm year and plan variant.
inline std::string isCurrentParcel(const std::string& table) {
  return table + ".Betriebsjahr = :year AND " + table + ".SollIst = :variant AND " + notDeleted(table);
}

/// Previous, catch and second crops stand in the same table.
inline std::string isMainCrop(const std::string& table) {
  return table + ".KulturTyp IN (" +
         literal(KulturTyp::Hauptkultur, KulturTyp::Dauerkultur, KulturTyp::GeschuetzterAnbau,
                 KulturTyp::OekoflaecheAufAcker, KulturTyp::UebrigeOekoflaeche) +
         ")";
}

/// The main crops of the farm year and plan variant, as "crop" on their "parcel".
inline std::string fromMainCrops() {
  return " FROM vmGEParzelle AS parcel"
         " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID WHERE " +
         isCurrentParcel("parcel") + " AND " + isMainCrop("crop") + " AND " + notDeleted("crop");
}

}  // namespace vmreport
