#pragma once

#include <map>

#include "animals/breeding/BreedingList.h"

namespace vmreport {

/// The births of a period. Texts are those of the last day's year.
class clsTRGeburten : public BreedingList {
 public:
  using BreedingList::BreedingList;

  /// By date, but named dams one after the other: a row for each young that was registered, else one for the
  /// birth. A list by categories has all this for each group in which the parent ever stood. The parent is
  /// the sire if one is named, else the dam.
  Recordset CloneRSEinzeltiere() const;
  /// The entries by birth in the chosen categories that are recorded in groups, the latest first.
  Recordset CloneRSTiergruppen() const;

 private:
  class Writer;
  /// For each group of the animal (0 is none), the category of its latest movement there. An animal that
  /// was asked for by itself has only its latest group.
  std::map<std::int32_t, Value> categoriesByGroup(const std::string& animal) const;
};

}  // namespace vmreport
