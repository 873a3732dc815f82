// One row for each single animal (n3 = 1) and for each group (n3 = 2), category by category.

#include "animals/stock/FillBestandesListen.h"

#include "animals/records/Lists.h"
#include "animals/stock/clsTRBestandeslisten.h"
#include "frame/ScratchTable.h"
#include "platform/Dates.h"

namespace vmreport {

namespace {

// An animal with both numbers shows them together: "CH-120.1" and "17" become "CH-120.1 / 17".
Value numbers(const Recordset& row) {
  if (!row.has("TierNummer2")) return row["TiernummerLand"];
  return row.text("TiernummerLand") + " / " + row.text("TierNummer2");
}

// A row with a group number is named after the group, any other after the animal.
Value name(const Recordset& row) {
  return row[row.has("TiergruppenNr") ? "TiergruppenName" : "Tiername"];
}

}  // namespace

bool FillBestandesListen(const std::string& day, std::int32_t sort, std::int32_t list,
                         const std::string& categories) {
  return fillReportIfAny([&](ScratchTable& report) {
    // The day, the list and the categories are set before CloneRS() hands out the rows, which are
    // then sorted and copied.
    clsTRBestandeslisten stock(openFarm());
    stock.StichDatum(parseDate(day));
    stock.BerichtsAuswahl(list);
    stock.SelectedKategorieCodes(categories);
    Recordset rows = stock.CloneRS();
    // The number is a position in this list, so 4 sorts by name and a new order belongs at the
    // end. Each order starts with the category, which keeps the rows of a category together.
    rows.Sort(sortOrder(
        sort,
        {"TierkategorieNr, Geburtsdatum", "TierkategorieNr, TiernummerLand", "TierkategorieNr, TierNummer2",
         "TierkategorieNr, Tiername", "TierkategorieNr, Eingangsdatum", "TierkategorieNr, IDMutter",
         "TierkategorieNr, IDVater", "TierkategorieNr, TiergruppenName", "TierkategorieNr, Geschlecht"}));
    // Each report column on the left is filled from the named stock column or from a function of
    // the row.
    report.copy(rows, {{"s1", "TierkategorieName"},
                       {"s4", numbers},
                       {"s5", name},
                       {"s6", "Geschlecht"},
                       {"s7", "IDMutter"},
                       {"s8", "IDVater"},
                       {"s9", "EinheitAlter"},
                       {"s10", "Rasse"},
                       {"n1", "Saldo"},
                       {"n2", "Alter"},
                       {"n3", "EinzeltierTiergruppenCode"},
                       {"n4", "BerichtsCode"},
                       {"n9", "TierkategorieNr"},
                       {"d1", "Geburtsdatum"},
                       {"d2", "Eingangsdatum"}});
    // An empty list counts as nothing to report.
    return rows.RecordCount() > 0;
  });
}

}  // namespace vmreport
