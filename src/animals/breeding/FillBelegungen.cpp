// One row for each service. n2 is 1 where the row before belongs to another dam. d4 is her last birth.

#include "animals/breeding/FillBelegungen.h"

#include <utility>

#include "animals/breeding/clsTRBelegungen.h"
#include "animals/records/Lists.h"
#include "frame/ScratchTable.h"

namespace vmreport {

bool FillBelegungen(const std::string& first, const std::string& last, std::int32_t sort,
                    const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    clsTRBelegungen list(openFarm());
    list.select(first, last, categories);
    Recordset services = list.CloneRS();
    // The category leads in each order, and IDMutter comes last to keep apart dams that tie on the
    // other keys, such as two of the same name.
    services.Sort(
        sortOrder(sort, {"TierkategorieNr, TiernummerLand, IDMutter", "TierkategorieNr, Tiername, IDMutter",
                         "TierkategorieNr, Belegungsdatum, IDMutter",
                         "TierkategorieNr, Geburtstermin, IDMutter", "TierkategorieNr, IDVater, IDMutter"}));

    std::string previous;
    // Compares each row with the one before and remembers its dam in the same step, so it relies
    // on being asked once for each row, in sorted order. Dams A, A, B, A give 1, 0, 1, 1: sorted
    // by date, a dam can begin more than once. The category is not compared, so a dam whose rows
    // meet at the border of two categories gets 0 there.
    const auto beginsDam = [&](const Recordset& service) {
      const std::string dam = service.text("IDMutter");
      return std::exchange(previous, dam) == dam ? 0 : 1;
    };
    report.copy(services, {{"s1", "TierkategorieName"},
                           {"s4", "TiernummerLand"},
                           {"s5", "Tiername"},
                           {"s7", "IDMutter"},
                           {"s8", "VaterLandcodeNrName"},
                           {"s9", "BelegungGeburtBezeichnung"},
                           {"s10", "Ergebnis"},
                           {"s11", "EinheitAlter"},
                           {"d1", "Geburtsdatum"},
                           {"d2", "Belegungsdatum"},
                           {"d3", "Geburtstermin"},
                           {"d4", "LetzteLebendeGeburt"},
                           {"d5", "Traechtigkeitsdatum"},
                           {"n1", "Alter"},
                           {"n2", beginsDam},
                           {"n3", "AnzahlBelegungen"},
                           {"n9", "TierkategorieNr"}});
  });
}

}  // namespace vmreport
