/*
 * Adds up the use and cost of machines, with one row for each machine and rate. Berechnen takes
 * the detailed lines of clsSGParzellenblatt, copies those with a machine number into a scratch
 * table and lets the database group them. CloneRS must run before KostenTotalJahr, which reads the
 * total it leaves.
 */
#include "fieldregister/usage/clsSRMaschinen.h"

#include "fieldregister/sheets/clsSGParzellenblatt.h"
#include "frame/Rounding.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

const Columns columns = {{"MaschinenID", Kind::Text, 50},    {"MaschinenBezeichnung", Kind::Text, 100},
                         {"EinsatzEinheit", Kind::Text, 10}, {"ARTMaschinenNr", Kind::Long},
                         {"AnschaffungJahr", Kind::Long},    {"AnschaffungPreis", Kind::Long},
                         {"AnzahlEinheiten", Kind::Double},  {"KostenAnsatz", Kind::Double},
                         {"KostenTotal", Kind::Double}};

// The rate dbl2 is part of the group, so 3 units at 40 and 2 units at 50 of one machine stay two
// rows.
constexpr auto byMachineAndRate =
    "SELECT s1, s2, s3, n1, n2, n3, SUM(dbl1) AS AnzahlEinheiten, dbl2, SUM(dbl3) AS KostenTotal FROM dummy"
    " GROUP BY s1, s2, s3, n1, n2, n3, dbl2 ORDER BY s1, dbl2";

}  // namespace

Recordset clsSRMaschinen::CloneRS() {
  total_ = 0;
  return collectRows(columns, [&](Recordset& result) { Berechnen(result); });
}

std::int32_t clsSRMaschinen::KostenTotalJahr() const {
  // Halves go to the even neighbour: 120.5 gives 120 and 121.5 gives 122.
  return inColumn("KostenTotalJahr", [&] { return toWholeFrancs(total_); });
}

void clsSRMaschinen::Berechnen(Recordset& result) {
  ScratchTable uses("dummy");
  clsSGParzellenblatt sheets(farm());
  sheets.ParzellenblattTyp(clsSGParzellenblatt::Detailed);
  sheets.Auswahl(selection_);
  Recordset lines = sheets.CloneRS();
  // The filter has to be set before the copy, which takes the rows as they are filtered.
  lines.Filter("ARTMaschinenNr > 0");
  uses.copy(lines, {{"s1", "MaschinenID"},
                    {"s2", "Maschine"},
                    {"s3", "MaschinenEinheit"},
                    {"n1", "ARTMaschinenNr"},
                    {"n2", "AnschaffungsJahr"},
                    {"n3", "AnschaffungsPreis"},
                    {"dbl1", "MaschinenMenge"},
                    {"dbl2", "MaschinenAnsatz"},
                    {"dbl3", "MaschinenAnsatzTotal"}});

  // ScratchTable writes to gVelmoraDB but rows() asks the farm's database, so both must be the
  // same, as openFarm makes them.
  for (const Recordset& machine : rows(byMachineAndRate)) {
    result.Add({{"MaschinenID", machine["s1"]},
                {"MaschinenBezeichnung", machine["s2"]},
                {"EinsatzEinheit", machine["s3"]},
                {"ARTMaschinenNr", machine["n1"]},
                {"AnschaffungJahr", machine["n2"]},
                {"AnschaffungPreis", machine["n3"]},
                {"AnzahlEinheiten", machine["AnzahlEinheiten"]},
                {"KostenAnsatz", machine["dbl2"]},
                {"KostenTotal", machine["KostenTotal"]}});
    total_ += machine.number("KostenTotal");
  }
}

}  // namespace vmreport
