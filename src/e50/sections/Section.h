#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "frame/Farm.h"
#include "frame/ScratchTable.h"
#include "refdata/clsvmEigenschaft.h"

// What the sections of the farm-data form share.

namespace vmreport {

/// For a section that is the same in all plan variants.
constexpr Byte noVariant = 0;

/// Writes the rows of a section. A text that is no year fails before any table is emptied.
bool fillSection(const std::string& year, Byte variant,
                 const std::function<void(const Farm& farm, ScratchTable& report)>& fill);

/// Empties the table "dummy" for a section whose template must find no rows of an earlier report there.
void emptyDummy();

/// Adds lines to fill in by hand, until a page with so many written lines is full.
void fillUp(ScratchTable& report, int written, int linesOfPage, ScratchTable::Fields blankLine);

/// A field of a report row, made from the row that is copied.
using TextOfRow = std::function<std::string(const Recordset&)>;

/// What the code in this column means. Each code is looked up once.
TextOfRow codeText(const Farm& farm, Codefamilie family, const char* column,
                   clsvmEigenschaft::Lookup kind = clsvmEigenschaft::Text);
inline TextOfRow shortCodeText(const Farm& farm, Codefamilie family, const char* column) {
  return codeText(farm, family, column, clsvmEigenschaft::Kurztext);
}

/// The text of this key, a blank and the other text.
TextOfRow labelled(const char* key, TextOfRow text);

/// The number in this column, 0 where there is none.
inline auto orZero(const char* column) {
  return [column](const Recordset& row) { return row.number(column); };
}

/// In the user's language; January is 1.
std::string nameOfMonth(std::int32_t month);

/// "CH - 3110 Münsingen"
inline std::string placeLine(const std::string& country, const std::string& postcode,
                             const std::string& place) {
  return country + " - " + postcode + " " + place;
}

}  // namespace vmreport
