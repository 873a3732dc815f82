#pragma once

#include <string>

#include "refdata/Conditions.h"

namespace vmreport {

// Statements about the code table, in which each language has its own row of a code. A code counts once, and
// one without a row in the user's language takes its figures from another.

/// To order the rows of a code by.
inline std::string ownLanguageFirst() {
  return "IIf(Sprache = :language, 0, 1), Sprache";
}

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

/// To join: the Elementcode and the place (Reihenfolge) of each code that the family has in the farm year,
/// once and whatever languages name it. The place is that of the user's language, where that has one.
inline std::string codesInOrder(Codefamilie family) {
  return "(SELECT Elementcode, Nz(MIN(IIf(Sprache = :language, Sequenznummer, NULL)), MIN(Sequenznummer))"
         " AS Reihenfolge FROM vmEigenschaft WHERE Typ = " +
         literal(family) + " AND " + validInYear("vmEigenschaft") + " GROUP BY Elementcode)";
}

}  // namespace vmreport
