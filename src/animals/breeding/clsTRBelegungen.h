#pragma once

#include <set>

#include "animals/breeding/BreedingList.h"

namespace vmreport {

/// The matings and inseminations of a period, each with its number since the dam's last birth, the last
/// pregnancy check that followed it and the day on which she is due. Texts are those of the last day's year.
class clsTRBelegungen : public BreedingList {
 public:
  /// The period begins on day 0 until it is set.
  explicit clsTRBelegungen(Farm farm = {});

  /// By dam and date. In a list by category a service stands under each chosen category that the dam ever
  /// had; in that of one animal once. A sire's rows name him, but checks, births and counts are the dam's.
  Recordset CloneRS() const;

 private:
  class Writer;
  std::set<std::int32_t> listedCategories(const std::string& animal) const;
};

}  // namespace vmreport
