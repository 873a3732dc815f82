/*
 * Adds the crop family valid in the year to the row of a vegetable before the base class handles
 * it.
 */
#include "fieldregister/rotation/clsFFFreilandgemuese.h"

namespace vmreport {

bool clsFFFreilandgemuese::add(const Crop& crop, Recordset& row) {
  const Recordset families = rows(
      "SELECT Kulturfamilie FROM vmKultur WHERE KulturNr = :crop"
      " AND :year BETWEEN GueltigAbJahr AND GueltigBisJahr",
      {{"crop", crop.number}});
  // Leaves before the row is written or the base class sees the crop.
  if (families.Eof()) return false;
  row["Kulturfamilie"] = families["Kulturfamilie"];
  return clsFFGruppenzahl::add(crop, row);
}

}  // namespace vmreport
