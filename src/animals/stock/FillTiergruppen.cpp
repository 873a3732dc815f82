// For each group its balances before the period (n14 = -1), and in the control list then its movements
// (n15 = -1), which alone fill s6, s7, n4 to n9 and d1.

#include "animals/stock/FillTiergruppen.h"

#include "animals/records/Lists.h"
#include "animals/stock/clsTRTiergruppen.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

// The capture and the control list differ only in the member function that yields their rows, so
// the caller passes that function as a pointer.
bool fill(std::optional<Recordset> (clsTRTiergruppen::*list)() const, const std::string& first,
          const std::string& last, const std::string& categories) {
  return fillReportIfAny([&](ScratchTable& report) {
    clsTRTiergruppen groups(openFarm());
    // The period and the categories must be set before the member function runs, since it has no
    // parameters to take them from.
    groups.select(first, last, categories);
    std::optional<Recordset> rows = (groups.*list)();
    // No recordset means nothing to report: false goes back to fillReportIfAny before anything is
    // copied.
    if (!rows) return false;
    // One mapping serves both lists, so a column added here is asked of the capture list's rows as
    // well as of the control list's.
    report.copy(*rows, {{"s1", "Tierkategorie"},
                        {"s2", "Tiergruppe"},
                        {"s3", "Geschlecht"},
                        {"s4", "BeschreibungAnwesendeTiere"},
                        {"s5", "BeschreibungAbwesendeTiere"},
                        {"s6", "EingangAusgangArt"},
                        {"s7", "Ausgangsgrund"},
                        {"n1", "SaldoAnwesende"},
                        {"n2", "SaldoAbwesende"},
                        {"n3", "Eigentumsverhältnis"},
                        {"n4", "AnzahlEingaenge"},
                        {"n5", "AnzahlAusgaenge"},
                        {"n6", "Gewicht"},
                        {"n7", "Preis"},
                        {"n8", "LSSGCode"},
                        {"n9", "Saldo"},
                        {"n14", "SaldozeileAnzeigen"},
                        {"n15", "BewegungszeileAnzeigen"},
                        {"d1", "Bewegungsdatum"}});
    return true;
  });
}

}  // namespace

// Only the order of the arguments changes here: the list's function goes first, then period and
// categories pass through untouched.
bool FillTiergruppenErfassung(const std::string& first, const std::string& last,
                              const std::string& categories) {
  return fill(&clsTRTiergruppen::CloneRSTiergruppenErfassungslisten, first, last, categories);
}

bool FillTiergruppenKontrollliste(const std::string& first, const std::string& last,
                                  const std::string& categories) {
  return fill(&clsTRTiergruppen::CloneRSTiergruppenKontrollisten, first, last, categories);
}

}  // namespace vmreport
