#include "fieldregister/rotation/clsFFFreilandgemuese.h"

namespace vmreport {

bool clsFFFreilandgemuese::add(const Crop& crop, Recordset& row) {
  const Recordset families(db(),
                           "SELECT Kulturfamilie FROM vmKultur WHERE KulturNr = ?"
                           " AND ? BETWEEN GueltigAbJahr AND GueltigBisJahr",
                           {crop.number, year()});
  if (families.Eof()) return false;
  row["Kulturfamilie"] = families["Kulturfamilie"];
  return clsFFGruppenzahl::add(crop, row);
}

}  // namespace vmreport
