#pragma once

#include "animals/stock/PeriodList.h"

namespace vmreport {

/// What is to be done in a period with the females of some categories that are old enough to be served and
/// not archived: breeding, feeding, and milk that is held back after a treatment.
class clsTRAktionsplan : public PeriodList {
 public:
  using PeriodList::PeriodList;

  /// One row for each Action, by animal and type. An animal without any that is overdue gets a note.
  Recordset CloneRSAktionsplan() const;

  /// The columns that take the first and the second date of a type of action; null where it has none.
  static std::pair<const char*, const char*> dateColumns(std::int32_t type);
};

}  // namespace vmreport
