/*
 * Writes the machine uses of a farm year to the report's scratch table, with clsSRMaschinen
 * supplying rows and total. The selection is handed over before the rows are fetched, and the
 * total is read after that. The rows are sorted by ARTMaschinenNr and, within one number, by the
 * machine's name.
 */
#include "fieldregister/usage/FillMaschinenZugkraft.h"

#include "fieldregister/usage/clsSRMaschinen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

// One kind of row: a machine at one rate. Every row repeats the year's total.
bool FillMaschinenZugkraft(std::int32_t Betriebsjahr, const std::string& selection) {
  return fillReport([&](ScratchTable& report) {
    clsSRMaschinen machines(openFarm(toInteger(Betriebsjahr), actualVariant));
    machines.Auswahl(selection);
    Recordset uses = machines.CloneRS();
    uses.Sort("ARTMaschinenNr, MaschinenBezeichnung");

    // The year's total is dbl4, next to dbl3, which holds the cost of the single row.
    report.everyRow({{"dbl4", machines.KostenTotalJahr()}});
    report.copy(uses, {{"ID", "MaschinenID"},
                       {"s1", "MaschinenBezeichnung"},
                       {"s2", "EinsatzEinheit"},
                       {"n1", "ARTMaschinenNr"},
                       {"n2", "AnschaffungJahr"},
                       {"n3", "AnschaffungPreis"},
                       {"dbl1", "AnzahlEinheiten"},
                       {"dbl2", "KostenAnsatz"},
                       {"dbl3", "KostenTotal"}});
  });
}

}  // namespace vmreport
