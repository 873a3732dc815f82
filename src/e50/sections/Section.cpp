/*
 * Opens the farm, lets a section write its rows into the scratch table, and supplies the column
 * functions that turn codes and text keys into printed words.
 */
#include "e50/sections/Section.h"

#include <memory>

#include "frame/clsResource.h"
#include "refdata/CodeTable.h"

namespace vmreport {

bool fillSection(const std::string& year, Byte variant,
                 const std::function<void(const Farm& farm, ScratchTable& report)>& fill) {
  return trap([&] {
    // Opening comes first, so a failure here ends the section before fillReport starts.
    const Farm farm = openFarm(year, variant);
    return fillReport([&](ScratchTable& report) { fill(farm, report); });
  });
}

void emptyDummy() {
  gVelmoraDB->Execute("DELETE FROM dummy");
}

void fillUp(ScratchTable& report, int written, int linesOfPage, ScratchTable::Fields blankLine) {
  // Clears the fields common to the earlier rows; otherwise the blank lines would show them too.
  report.everyRow({});
  for (int line = written; line < linesOfPage; ++line) report.add(blankLine);
}

TextOfRow codeText(const Farm& farm, Codefamilie family, const char* column, clsvmEigenschaft::Lookup kind) {
  // The code table lives in the function, so its lookups serve all rows of a copy.
  return [=, codes = CodeTable(farm)](const Recordset& row) {
    return codes.text(family, row.whole(column), kind);
  };
}

TextOfRow labelled(const char* key, TextOfRow text) {
  // The label is fetched when the mapping is built, not again for each row.
  return [label = gResource->GetText(key), text](const Recordset& row) { return label + " " + text(row); };
}

std::string nameOfMonth(std::int32_t month) {
  return gResource->GetText("9000." + std::to_string(month));
}

}  // namespace vmreport
