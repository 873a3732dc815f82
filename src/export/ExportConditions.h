#pragma once

#include <string>

#include "refdata/Conditions.h"

namespace vmreport {

// What the statements of the export share. Codes are looked up, not joined: one with two rows counts
// once, and one without a row in the user's language takes its figures from another.

/// The rows of a family in the farm year, as "code".
inline std::string fromCodes(Codefamilie family) {
  return " FROM vmEigenschaft AS code WHERE code.Typ = " + literal(family) + " AND " + validInYear("code") +
         " AND (code.Sprache = :language OR NOT EXISTS (SELECT own.Typ FROM vmEigenschaft AS own"
         " WHERE own.Typ = code.Typ AND own.Elementcode = code.Elementcode AND own.Sprache = :language AND " +
         validInYear("own") + "))";
}

/// The family has the element in the farm year.
inline std::string isCodeOf(Codefamilie family, const std::string& element) {
  return "EXISTS (SELECT code.Typ" + fromCodes(family) + " AND code.Elementcode = " + element + ")";
}

/// A numeric column of the element's row; Null without one.
inline std::string figureOfCode(Codefamilie family, const std::string& element,
                                const std::string& column = "Wert") {
  return "(SELECT MAX(code." + column + ")" + fromCodes(family) + " AND code.Elementcode = " + element + ")";
}

/// The crops of the farm year whose kind the code table knows, as "crop" on their "parcel".
inline std::string fromCropsOfKnownKind() {
  return " FROM vmGEParzelle AS parcel"
         " INNER JOIN vmGEParzelleKultur AS crop ON parcel.vmParzelleID = crop.vmParzelleID"
         " WHERE parcel.Betriebsjahr = :year AND parcel.SollIst = :variant AND " +
         notDeleted("parcel") + " AND " + notDeleted("crop") + " AND " +
         isCodeOf(Codefamilie::Kulturtypen, "crop.KulturTyp");
}

/// The people of the farm year, as "person".
inline std::string fromPersons() {
  return " FROM vmArbeitskraft AS person WHERE person.Rechnungsjahr = :year AND " + notDeleted("person");
}
inline std::string yearOfBirth() {
  return "IIF(person.Geburtsdatum IS NULL, person.Jahrgang, YEAR(person.Geburtsdatum))";
}

}  // namespace vmreport
