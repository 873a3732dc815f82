// A row for each plot, each ceded part and each remainder of a plot. n3 is its class of tenure, 1 to 5, and
// empty for a kind of contract that has none; s11 to s14 are the column headings of that class.

#include "e50/sections/FillE50Grundstuecke.h"

#include "e50/sections/Section.h"
#include "e50/sections/clsE50Grundstuecke.h"

namespace vmreport {

// Only assigns fields to columns. The rows, the remainders and the classes of tenure are worked
// out in clsE50Grundstuecke, so a new figure needs a field in its recordset before it can be named
// here.
bool FillE50Grundstücke(const std::string& strJahr) {
  // The section takes only a year; noVariant stands where the land use section passes its
  // bytSollIst.
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    report.copy(clsE50Grundstuecke(farm).CloneRS(), {{"s1", "Vertragsart"},
                                                     {"s2", "Katasternummer"},
                                                     {"s3", "Grundstueckname"},
                                                     {"s4", "Gemeinde"},
                                                     {"s5", "Produktionskatasterzone"},
                                                     {"s6", "Klimaregion"},
                                                     {"s7", "DatumVonBis"},
                                                     {"s8", "Eigentuemer"},
                                                     {"s11", "Texts11"},
                                                     {"s12", "Texts12"},
                                                     {"s13", "Texts13"},
                                                     {"s14", "Texts14"},
                                                     {"d1", "Kaufdatum"},
                                                     {"d2", "Verkaufsdatum"},
                                                     {"d3", "DatumVon"},
                                                     {"d4", "DatumBis"},
                                                     {"n1", "Rechnungsjahr"},
                                                     {"n2", "VertragsartCode"},
                                                     {"n3", "VertragsartCodeIntern"},
                                                     {"sgl1", "GesamtFlaeche"},
                                                     {"sgl2", "Nutzflaeche"},
                                                     {"dbl1", "Flaechen"},
                                                     {"dbl2", "Pachtzins"},
                                                     {"dbl3", "Steuerwert"},
                                                     {"dbl4", "Kaufpreis"},
                                                     {"dbl5", "Verkaufspreis"}});
  });
}

}  // namespace vmreport
