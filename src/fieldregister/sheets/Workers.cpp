/*
 * Loads the rows of vmArbeitskraft into a map by ID and answers each search from it.
 */
#include "fieldregister/sheets/Workers.h"

namespace vmreport {

Workers::Workers(const Farm& farm) {
  for (const Recordset& row : farm.rows(
           "SELECT ID, Vorname, Name, Arbeitseinheit, deleted FROM vmArbeitskraft WHERE ID IS NOT NULL")) {
    const Worker worker{row.text("Vorname"), row.text("Name"), row.whole("Arbeitseinheit"),
                        row.flag("deleted")};
    Worker& known = byId_.try_emplace(row.whole("ID"), worker).first->second;
    // The first row not marked as deleted stays for its key; until one comes, a later row replaces
    // an earlier.
    if (known.deleted) known = worker;
  }
}

const Workers::Worker* Workers::find(const Value& id) const {
  const auto found = id.isMissing() ? byId_.end() : byId_.find(toLong(id));
  return found == byId_.end() ? nullptr : &found->second;
}

}  // namespace vmreport
