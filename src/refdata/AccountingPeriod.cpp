/*
 * Reads the start and end day of the farm year from the vmBetrieb rows that notDeleted admits, as
 * one Record.
 */
#include "refdata/AccountingPeriod.h"

#include "refdata/Conditions.h"

namespace vmreport {

namespace {

const std::string daysOfYear =
    "SELECT BeginnDatTB AS PeriodeStart, EndDatTB AS PeriodeEnd FROM vmBetrieb"
    " WHERE Rechnungsjahr = :year AND " +
    notDeleted("vmBetrieb");

}  // namespace

Record accountingPeriod(const Farm& farm) {
  return Record(farm.rows(daysOfYear));
}

}  // namespace vmreport
