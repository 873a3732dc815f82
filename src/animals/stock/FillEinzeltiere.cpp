// Capture list: for each category a row for each animal (n14 = -1), then its blank lines (n14 = 0).
// Control list: the rows of an animal repeat its head, the first with n11 = -1; each holds at most one
// movement (s6, s7, n1, n2, n4, d2) and one birth (s8 to s11, n5 to n7, n10, d3). Without any animal there is
// one empty row.

#include "animals/stock/FillEinzeltiere.h"

#include "animals/records/Lists.h"
#include "animals/stock/clsTREinzeltiere.h"
#include "frame/ScratchTable.h"

namespace vmreport {

bool FillEinzeltiereErfassung(const std::string& first, const std::string& last, std::int32_t sort,
                              const std::string& categories, std::int32_t blankLinesPercent) {
  return fillReportIfAny([&](ScratchTable& report) {
    clsTREinzeltiere list(openFarm());
    list.select(first, last, categories);
    list.ProzentLeere(blankLinesPercent);
    std::optional<Recordset> rows = list.CloneRSEinzeltiereErfassungslisten();
    if (!rows) return false;
    rows->Sort(sortOrder(sort, {"Tierkategorie, AnzeigeKopfzeile, Geburtsdatum, Tiername, Rasse",
                                "Tierkategorie, AnzeigeKopfzeile, TierNrLand, Geburtsdatum",
                                "Tierkategorie, AnzeigeKopfzeile, Tiername, Geburtsdatum"}));
    report.copy(*rows, {{"s1", "Tierkategorie"},
                        {"s2", "TierNrLand"},
                        {"s3", "Tiername"},
                        {"s4", "Geschlecht"},
                        {"s5", "Rasse"},
                        {"s6", "EingangAusgangArt"},
                        {"n3", "AnzahlLaktationen"},
                        {"n13", "TierkategorieNr"},
                        {"n14", "AnzeigeKopfzeile"},
                        {"n15", "AnzeigePensionszeile"},
                        {"d1", "Geburtsdatum"},
                        {"d2", "Bewegungsdatum"}});
    return true;
  });
}

bool FillEinzeltiereKontrollisten(const std::string& first, const std::string& last, std::int32_t sort,
                                  const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    clsTREinzeltiere list(openFarm());
    list.select(first, last, categories);
    list.Sort(sort);
    list.CloneRSEinzeltiereKontrollisten();
    ScratchTable::Mapping unchanged;
    for (const char* column :
         {"s1", "s2", "s3", "s4", "s5", "s6", "s7", "s8",  "s9",  "s10", "s11", "s12", "s15", "n1",
          "n2", "n3", "n4", "n5", "n6", "n7", "n9", "n10", "n11", "n13", "d1",  "d2",  "d3"})
      unchanged.emplace_back(column, column);
    report.copy(openFarm().rows("SELECT * FROM dummy"), unchanged);
  });
}

}  // namespace vmreport
