#pragma once

#include <string>

#include "refdata/CodeConditions.h"

namespace vmreport {

// What the statements of the export share.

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
/// Day 0 is no date of birth.
inline std::string yearOfBirth() {
  return "IIF(Nz(person.Geburtsdatum, 0) = 0, person.Jahrgang, YEAR(person.Geburtsdatum))";
}

}  // namespace vmreport
