// One row for each class (s1) of a block (ID): 1 rest periods, 2 service periods, 3 lactations, 4 calving
// seasons. Every row repeats the herd's totals; only those of block 3 have percentages.
//
// In block 3, n1, n3 and n7 count a dam once for each lactation in which she was served. Of these, dbl5 is
// the share whose first service held and dbl7 the share that was served often; dbl6, the matings off the
// cycle, is a share of matings.

#include "animals/breeding/FillFruchtbarkeitsbilanz.h"

#include "animals/breeding/clsTRFruchtbarkeitsB.h"
#include "frame/ScratchTable.h"

namespace vmreport {

namespace {

/// A count as a percentage of two others together. Of nothing there is none.
ScratchTable::Source percent(const char* part, const char* unconfirmed, const char* confirmed) {
  return [=](const Recordset& row) {
    const double all = row.number(unconfirmed) + row.number(confirmed);
    return row.has(confirmed) && all > 0 ? Value(row.number(part) / all * 100) : Null;
  };
}

}  // namespace

bool FillFruchtbarkeitsbilanz(const std::string& first, const std::string& last,
                              const std::string& categories) {
  return fillReport([&](ScratchTable& report) {
    clsTRFruchtbarkeitsB balance(openFarm());
    balance.select(first, last, categories);
    const Recordset classes = balance.CloneRS();
    report.everyRow({{"dbl1", balance.DurchschnittTageRastzeiten()},
                     {"dbl2", balance.SummeAnzahlRastzeiten()},
                     {"dbl3", balance.DurchschnittTageServiceperioden()},
                     {"dbl4", balance.SummeAnzahlServiceperioden()},
                     {"dbl13", balance.DurchschnittErstkalbealterMonate()},
                     {"dbl14", balance.SummeAnzahlAbkalbungen()},
                     {"dbl15", balance.AnzahlTiere()}});
    ScratchTable::Mapping fields = {{"dbl5", percent("n5", "n1", "n3")},
                                    {"dbl6", percent("n6", "n2", "n4")},
                                    {"dbl7", percent("n7", "n1", "n3")},
                                    {"dbl8", "dbl1"}};
    for (const char* column : {"ID", "s1", "s2", "n1", "n2", "n3", "n4", "n5", "n6", "n7", "n8"})
      fields.emplace_back(column, column);
    report.copy(classes, fields);
  });
}

}  // namespace vmreport
