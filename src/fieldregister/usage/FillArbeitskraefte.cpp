/*
 * Fills the scratch table with labour rows. The farm is opened for the year in its actual variant,
 * the selection is set before the rows are computed, and they are sorted before being copied, so
 * the table receives them in report order.
 */
#include "fieldregister/usage/FillArbeitskraefte.h"

#include "fieldregister/usage/clsSRArbeitskraefte.h"
#include "frame/ScratchTable.h"
#include "frame/clsResource.h"

namespace vmreport {

// One kind of row: a worker's hours on one measure. s2 is the label for that worker's total.
bool FillArbeitskraefte(std::int32_t Betriebsjahr, const std::string& sSort, const std::string& selection) {
  return fillReport([&](ScratchTable& report) {
    clsSRArbeitskraefte work(openFarm(toInteger(Betriebsjahr), actualVariant));
    work.Auswahl(selection);
    Recordset labour = work.CloneRS();
    labour.Sort(sSort);

    const std::string total = gResource->GetText("333.11");
    // The function for s2 refers to total, which therefore has to live until copy returns. Its
    // parameter work is the current row and hides the report object of the same name.
    report.copy(labour,
                {{"ID", "ArbeitskraftID"},
                 {"s1", "AKNameVorname"},
                 {"s2", [&](const Recordset& work) { return total + " " + work.text("AKNameVorname"); }},
                 {"s3", "ParzellenName"},
                 {"s4", "KulturName"},
                 {"s5", "MassnahmenTyp"},
                 {"s6", "MassnahmeDetail"},
                 {"d1", "Datum"},
                 {"dbl1", "AnzahlStunden"},
                 {"dbl2", "KostenAnsatz"},
                 {"dbl3", "KostenTotal"}});
  });
}

}  // namespace vmreport
