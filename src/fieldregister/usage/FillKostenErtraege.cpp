/*
 * Writes the revenues, costs and margins of parcels or crops to the report's scratch table.
 * FormType is passed to clsSRKostenErtraege before its rows are fetched, and the rows are sorted
 * before they are copied. The totals are read from the same object and go to everyRow.
 */
#include "fieldregister/usage/FillKostenErtraege.h"

#include "fieldregister/usage/clsSRKostenErtraege.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

// The names are columns of the recordset, not fields of the report: 4 sorts by DB2Ha, which the
// report shows as dbl7.
const char* sortFields(Byte order) {
  if (order == Kostenfolge::Parzelle) return "ParzellenName";
  if (order == Kostenfolge::Kultur) return "KulturenName";
  if (order == Kostenfolge::Direktkosten) return "DirektkostenHa";
  if (order == Kostenfolge::DeckungsbeitragNachArbeit) return "DB2Ha";
  return "";
}

// Takes the parcel's name, or the crop's where that is null, or Null where both are. Both columns
// are read for each row, so the recordset must have both.
Value nameOf(const Recordset& row) {
  return NZ(row["ParzellenName"], NZ(row["KulturenName"], Null));
}

}  // namespace

// One kind of row: a parcel (n1 is 1) or a crop (2) with its figures per hectare. Every row repeats the
// totals.
bool FillKostenErtraege(std::int32_t Betriebsjahr, Byte FormType, Byte Sortierung) {
  return fillReport([&](ScratchTable& report) {
    clsSRKostenErtraege accounts(openFarm(toInteger(Betriebsjahr)));
    accounts.FormType(FormType);
    Recordset rows = accounts.CloneRS();
    rows.Sort(sortFields(Sortierung));

    // The rows use dbl1 to dbl7 and the totals dbl8 to dbl20, so neither overwrites the other. A
    // total per hectare lies 13 fields above the row figure it belongs to: dbl7 and dbl20 both
    // hold DB2 per hectare.
    report.everyRow({{"dbl8", accounts.GesamtFlaeche()},
                     {"dbl9", accounts.GesamtErtraege()},
                     {"dbl10", accounts.GesamtDK()},
                     {"dbl11", accounts.GesamtVergleichbarerDB()},
                     {"dbl12", accounts.GesamtMaschinenkosten()},
                     {"dbl13", accounts.GesamtArbeitskosten()},
                     {"dbl14", accounts.GesamtDB2()},
                     {"dbl15", accounts.GesamtErtraegeHa()},
                     {"dbl16", accounts.GesamtDKHa()},
                     {"dbl17", accounts.GesamtVergleichbarerDBHa()},
                     {"dbl18", accounts.GesamtMaschinenkostenHa()},
                     {"dbl19", accounts.GesamtArbeitskostenHa()},
                     {"dbl20", accounts.GesamtDB2Ha()}});
    report.copy(rows, {{"s1", nameOf},
                       {"n1", "ParzellenKulturen"},
                       {"dbl1", "Flaeche"},
                       {"dbl2", "ErtraegeHa"},
                       {"dbl3", "DirektkostenHa"},
                       {"dbl4", "VergleichbarerDBHa"},
                       {"dbl5", "MaschinenkostenHa"},
                       {"dbl6", "ArbeitskostenHa"},
                       {"dbl7", "DB2Ha"}});
  });
}

}  // namespace vmreport
