/*
 * Loads the code rows in one query and keeps them in memory by family and element, so that a
 * lookup by year needs no further query. The order of the rows carries meaning: the constructor
 * appends them as they arrive, and the search takes the first that fits.
 */
#include "animals/movements/CodeBook.h"

#include "refdata/CodeConditions.h"

namespace vmreport::movements {

namespace {

// A row in another language still supplies its values, but its number stands in for the name.
const std::string codesOfAllYears =
    "SELECT Typ, Elementcode, GueltigAbJahr, GueltigBisJahr, IIf(Sprache = :language, Text, Elementcode) AS Name,"
    " Wert, Wert2, Bezugstyp, Bezugselementcode, Sequenznummer FROM vmEigenschaft WHERE Typ IN (" +
    literal(Codefamilie::Eingangsarten, Codefamilie::Ausgangsarten, Codefamilie::Tierkategorien,
            Codefamilie::Unterkategorien) +
    ") AND Elementcode IS NOT NULL AND GueltigAbJahr <= GueltigBisJahr"
    " ORDER BY " +
    ownLanguageFirst();

}  // namespace

CodeBook::CodeBook(const Farm& farm) {
  for (const Recordset& row : farm.rows(codesOfAllYears)) {
    // Wert2 stays empty when the column is, so that callers can fall back on a former yield
    // instead of reading 0.
    codes_[{row.code<Codefamilie>("Typ"), row.whole("Elementcode")}].push_back(
        {.fromYear = row.whole("GueltigAbJahr"),
         .toYear = row.whole("GueltigBisJahr"),
         .name = row.text("Name"),
         .Wert = row.number("Wert"),
         .Wert2 = row.has("Wert2") ? std::optional(row.number("Wert2")) : std::nullopt,
         .Bezugstyp = row.code<Codefamilie>("Bezugstyp"),
         .Bezugselementcode = row.whole("Bezugselementcode"),
         .Sequenznummer = row.whole("Sequenznummer")});
  }
}

// The pointer leads into the map, which nothing changes after construction, so it holds as long as
// the book does.
const CodeBook::Code* CodeBook::find(Codefamilie family, std::int32_t element, int year) const {
  const auto rows = codes_.find({family, element});
  if (rows == codes_.end()) return nullptr;
  for (const Code& code : rows->second) {
    // Both years are included: a row from 2014 to 2016 fits 2016, but not 2017.
    if (code.fromYear <= year && year <= code.toYear) return &code;
  }
  return nullptr;
}

}  // namespace vmreport::movements
