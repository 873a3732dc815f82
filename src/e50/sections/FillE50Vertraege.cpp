// For each table of the page (n1) and each month, a row for each animal category whose milk has that use.

#include "e50/sections/FillE50Vertraege.h"

#include "e50/sections/Section.h"

namespace vmreport {

namespace {

/// The page has a table for each of two uses of milk.
constexpr struct {
  std::int32_t use, number;
} tablesOfPage[] = {{.use = 95, .number = 2}, {.use = 96, .number = 3}};

constexpr auto categoriesWithUse =
    "SELECT setting.Tierkategorie, setting.MilchverwertungMengeneinnheit, category.MilchverwertungsText"
    " FROM vmGETierkategorieMilchverwertung AS setting"
    " INNER JOIN vmTierkategorie AS category ON setting.Tierkategorie = category.Tierkategorie"
    " WHERE setting.Betriebsjahr = :year AND category.MilchverwertungsText = :use";

}  // namespace

bool FillE50Vertraege(const std::string& strJahr) {
  return fillSection(strJahr, noVariant, [](const Farm& farm, ScratchTable& report) {
    const TextOfRow use = codeText(farm, Codefamilie::Milchverwertungen, "MilchverwertungsText");
    const ScratchTable::Mapping columns = {
        {"s2", codeText(farm, Codefamilie::Tierkategorien, "Tierkategorie")},
        {"s3", shortCodeText(farm, Codefamilie::Einheiten, "MilchverwertungMengeneinnheit")},
        {"s4", use},
        {"s5", labelled("163.12", use)},
        {"n2", "Tierkategorie"}};
    for (const auto& table : tablesOfPage) {
      const Recordset categories = farm.rows(categoriesWithUse, {{"use", table.use}});
      for (std::int32_t month = 1; month <= 12; ++month) {
        report.everyRow({{"s1", nameOfMonth(month)}, {"n1", table.number}});
        report.copy(categories, columns);
      }
    }
  });
}

}  // namespace vmreport
