#pragma once

#include "animals/breeding/BreedingList.h"

namespace vmreport {

/// The births of a period. Texts are those of the last day's year.
class clsTRGeburten : public BreedingList {
 public:
  using BreedingList::BreedingList;

  /// By date, but named dams one after the other: a row for each young that was registered and for each
  /// group into which young were entered, else one for the birth. For named parents a litter in several
  /// groups has one row. The parent is the sire if one is named, else the dam; it stands in its latest
  /// category and group.
  Recordset CloneRSEinzeltiere() const;
  /// The entries by birth in the chosen categories that are recorded in groups, the latest first.
  Recordset CloneRSTiergruppen() const;

 private:
  class Writer;
};

}  // namespace vmreport
