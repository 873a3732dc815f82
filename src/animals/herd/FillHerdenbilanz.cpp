// One kind of row: a sub-category, of one group or of all. A figure to which nothing contributed is Null.
// Averages are per day of the period. Templates sort by dbl18, which reads "category.group".

#include "animals/herd/FillHerdenbilanz.h"

#include "animals/herd/HerdBalance.h"
#include "animals/movements/SegmentWriter.h"
#include "animals/records/Lists.h"
#include "animals/records/clsvmTierGruppe.h"
#include "frame/ScratchTable.h"
#include "platform/Text.h"

namespace vmreport::movements {

// Sums the segments into rows, evens out their negative stocks and only then writes them, one
// report row for each balance row. The farm's year chooses both the census day and the rules by
// which sub-categories are put in order, whatever the period is.
void FillHerdenbilanz(const Farm& farm, const Segments& segments, const Period& period, bool byGroup) {
  // Locals go in reverse order, so this outlives the scratch table and the group names, and all
  // the writing below falls within it.
  const Connection::Transaction saved(farm.db());
  ScratchTable report;
  std::vector<BalanceRow> rows = herdBalance(segments, period, farm.year, byGroup);
  // Has to come before the loop, which copies the figures out. It shifts heads only: weights,
  // animal-days, entries and exits stay as summed, so a row's closing heads need not equal opening
  // plus entries less exits.
  AusgleichenNegativeBestaende(rows, Rules(farm), farm.year);

  clsvmTierGruppe groups(farm);
  // Divides every average below, so that 730 animal-days in a period of 365 days are 2 animals; at
  // 0.6 livestock units each, sgl6 is then 1.2.
  const int days = period.days();
  for (const BalanceRow& row : rows) {
    // A row that stands for all groups has group 0 and therefore no group name in s7.
    report.add({{"ID", GetGUID()},
                {"s3", row.category},
                {"s4", row.subcategory.code},
                {"s5", left(row.subcategory.categoryName, 100)},
                {"s6", left(row.subcategory.name, 100)},
                {"s7", row.group > 0 ? Value(groups.TierGruppenName(row.group)) : Null},
                {"n1", row.opening},
                {"n2", row.entries},
                {"n3", row.exits},
                {"n4", row.closing},
                {"n5", row.boarders},
                {"n9", row.category},
                {"n10", row.subcategory.code},
                {"n11", row.group},
                {"n12", row.ownSentAway},
                {"n13", row.foreignSentAway},
                {"dbl1", row.born},
                {"dbl2", row.acquired},
                {"dbl3", row.acquiredWeight},
                {"dbl4", row.lost},
                {"dbl5", row.lostWeight},
                {"dbl6", row.disposed},
                {"dbl7", row.disposedWeight},
                {"dbl8", row.ownOpening},
                {"dbl9", row.ownClosing},
                {"dbl10", row.openingWeight},
                {"dbl11", row.closingWeight},
                {"dbl12", row.foreignDays},
                {"dbl13", row.foreignDays.per(days)},
                {"dbl14", row.onCensusDay},
                {"dbl15", row.bornWeight},
                {"dbl16", row.ownGain},
                {"dbl17", row.gain},
                {"dbl18", sortNumber(row.category, row.group)},
                {"sgl5", row.subcategory.livestockUnit},
                {"sgl6", row.animalDays.per(days).times(row.subcategory.livestockUnit)},
                {"sgl7", row.animalDays},
                {"sgl8", row.animalDays.per(days)},
                {"sgl9", row.daysAway},
                {"sgl10", row.daysAway.per(days)},
                {"sgl12", row.ownDaysAway},
                {"sgl13", row.foreignDaysAway},
                {"sgl14", row.ownDays.per(days)}});
  }
}

}  // namespace vmreport::movements
